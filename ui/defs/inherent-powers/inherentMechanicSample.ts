/*
 * Pairs a mechanic made from the `powerset-stacks` template with the eight files expected from its
 * export. They follow the order of the export: four for the inherent power, three for the stack
 * counter and one for the changed attacks. Message keys are spelled out here and not imported, so
 * a changed constant shows up as a difference.
 */
import {
  type InherentMechanicRecord,
  toInherentMechanicRecord,
} from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { createMechanicFromTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { fragmentOf, type Sample } from '../sample.ts'

/**
 * The gate `Blaster_Ranged.Clockwork.Spring_Shot` leads to the target
 * `Blaster_Ranged_Clockwork.powers`. In the last entry the spread must come first, because the
 * file name and the two merge flags after it replace what `fragmentOf` returns.
 */
export const INHERENT_MECHANIC_SAMPLE: Sample<InherentMechanicRecord> = {
  record: toInherentMechanicRecord(
    createMechanicFromTemplate({
      templateId: 'powerset-stacks',
      name: 'Tension',
      displayName: 'Tension',
      description: 'Wind up the spring.',
      icon: 'Tension.tga',
      powerGate: 'Blaster_Ranged.Clockwork.Spring_Shot',
      parameterOverrides: { stackCap: 2 },
    }),
  ),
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
    fragmentOf('data/defs/powers/Temporary_Powers_Temporary_Powers.powers', MERGE_INSTRUCTIONS.temporaryPowers),
    fragmentOf('data/defs/powers/Temporary_Powers.powersets', MERGE_INSTRUCTIONS.temporaryPowersets, [
      'P469686830',
      'P1666919439',
    ]),
    fragmentOf('texts/english/powers/Player_Temporary_Powers.ms', MERGE_INSTRUCTIONS.messages),
    {
      ...fragmentOf('data/defs/powers/Blaster_Ranged_Clockwork.powers', MERGE_INSTRUCTIONS.injection),
      filename: 'Tension.injection.json',
      structuralMergeReady: false,
      manualOnly: true,
    },
  ],
}
