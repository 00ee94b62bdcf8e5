/*
 * Pairs an example powerset, holding one power with one modifier, with the names of its four
 * files, in the order `buildPowersetExports` returns them.
 */
import { newAttribMod } from '#ui/records/attribMod.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'
import type { Sample } from '../sample.ts'

/**
 * `categoryKey` and the set's name must match `files`: `Blaster_Ranged` and `Clockwork` give
 * `Blaster_Ranged_Clockwork.powers`, while the others use the category alone.
 */
export const POWERSET_SAMPLE: Sample<Powerset> = {
  record: {
    ...newPowerset('Clockwork'),
    displayName: 'Clockwork Blast',
    displayHelp: 'A set of clockwork.',
    categoryKey: 'Blaster_Ranged',
    powers: [
      {
        ...newPower('Spring Shot'),
        displayName: 'Spring Shot',
        displayHelp: 'Fires a wound spring.',
        attribMods: [newAttribMod({ Scale: 1, Attrib: 'kEnergy' })],
      },
    ],
  },
  files: [
    { filename: 'Blaster_Ranged_Clockwork.powers' },
    { filename: 'Blaster_Ranged.powersets' },
    { filename: 'Player_Blaster_Ranged.categories' },
    { filename: 'Player_Blaster_Ranged.ms' },
  ],
}
