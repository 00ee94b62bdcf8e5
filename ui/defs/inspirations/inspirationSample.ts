/*
 * Pairs one filled-in inspiration with fragments of the four files listed for it.
 */
import { type Inspiration, newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { makeInspirationMod } from '#ui/records/inspirations/inspirationMod.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentOf, type Sample } from '../sample.ts'

/**
 * The set name `Lab Mixes!` appears as `Lab_Mixes` in the path of the powers file, so the two must
 * be changed together. The stats span two lines, 1 / 3 has no finite decimal form, and the second
 * effect has a null duration, which is not the same as 0.
 */
export const INSPIRATION_SAMPLE: Sample<Inspiration> = {
  record: {
    ...newInspiration('Fizzy Tonic'),
    displayName: 'Fizzy Tonic',
    displayHelp: 'Wakes you up.',
    tier: 'Medium',
    effectTypes: ['custom', 'healing'],
    setName: 'Lab Mixes!',
    targetType: 'Ally',
    stats: 'Heals\nand hastens',
    attribMods: [
      makeInspirationMod({
        attrib: 'kRechargeTime',
        aspect: 'kStr',
        scale: 1 / 3,
        duration: 30,
        keepThroughDeath: 'kTrue',
      }),
      makeInspirationMod({ attrib: 'kStun', duration: null, continuingFX: 'POWERS/ability/StrengthContinuing.fx' }),
    ],
  },
  files: [
    fragmentOf('data/defs/powers/Inspirations_Lab_Mixes.powers', MERGE_INSTRUCTIONS.inspirationPowers),
    fragmentOf('data/defs/powers/Inspirations.powersets', MERGE_INSTRUCTIONS.inspirationPowersets),
    fragmentOf(
      'data/defs/powers/Player_Inspirations.categories',
      MERGE_INSTRUCTIONS.categories('Player_Inspirations.categories'),
      ['P1964947751'],
    ),
    fragmentOf('texts/english/powers/Player_Inspirations.ms', MERGE_INSTRUCTIONS.messages),
  ],
}
