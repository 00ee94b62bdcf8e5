/*
 * Pairs one filled-in inherent power with a list of four file fragments: powers, powersets,
 * categories and messages. The record exercises a name with a blank, a display name with quotation
 * marks and one modifier with its own message key. Each fragment joins a target path to its merge
 * instruction and, for two of the four, to a list of message keys.
 */
import { type InherentPower, newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { createAttribModRecord } from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentOf, type Sample } from '../sample.ts'

/**
 * The spread comes first, so the fields below it win over the defaults. The two literal keys equal
 * INHERENT_NAME_KEY and INHERENT_HELP_KEY in inherentSet.ts and have to change along with them.
 */
export const INHERENT_POWER_SAMPLE: Sample<InherentPower> = {
  record: {
    ...newInherentPower('Rust Aura'),
    displayName: 'Rust "Aura"',
    description: 'Slows machines.',
    icon: 'Inherent_Rust.tga',
    level: 5,
    effectType: 'Auto',
    targetType: 'AoE',
    entsAffected: 'kFoe',
    entsAutoHit: 'kFoe',
    radius: 15,
    maxTargets: 10,
    activateRequires: 'isPVPMap? !',
    strengthsDisallowed: 'kRechargeTime',
    attribMods: [
      createAttribModRecord({
        aspect: 'kStr',
        attrib: 'kRechargeTime',
        target: 'kTarget',
        scale: -0.2,
        duration: 10.25,
        displayVictimHitKey: 'P_Inherent_Rust_Aura_VictimHit',
      }),
    ],
  },
  files: [
    fragmentOf('data/defs/powers/Inherent_Inherent.powers', MERGE_INSTRUCTIONS.inherentPowers),
    fragmentOf('data/defs/powers/Inherent.powersets', MERGE_INSTRUCTIONS.inherentPowersets, [
      'P506517197',
      'P2688940594',
    ]),
    fragmentOf(
      'data/defs/powers/Player_Inherent.categories',
      MERGE_INSTRUCTIONS.categories('Player_Inherent.categories'),
      ['P506517197'],
    ),
    fragmentOf('texts/english/powers/Player_Inherent.ms', MERGE_INSTRUCTIONS.messages),
  ],
}
