/*
 * Pairs an NPC record, whose display name has quotes inside, with the name of the file that
 * belongs to it.
 */
import { newNpc, type Npc } from '#ui/records/npcs/npc.ts'
import type { Sample } from '../sample.ts'

export const NPC_SAMPLE: Sample<Npc> = {
  record: {
    ...newNpc('Officer_Flint'),
    displayName: 'Officer "Flint"',
    className: 'Class_Boss_Grunt',
    level: 12,
    rank: 'Boss',
    xp: '150',
    costume: 'Male_Police_01',
  },
  files: [{ filename: 'Officer_Flint.nd' }],
}
