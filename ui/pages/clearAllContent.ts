import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { CREATION_TYPES } from '#ui/tools/creations/creations.ts'

/** The lists that are emptied, and what their records are. */
const CLEARED_LISTS = [
  ['powersets', 'Powerset'],
  ['archetypes', 'Archetype'],
  ['inherentPowers', 'InherentPower'],
  ['temporaryPowers', 'TemporaryPower'],
  ['npcs', 'NPC'],
  ['animations', 'Animation'],
  ['incarnatePowers', 'IncarnatePower'],
  ['incarnateSlots', 'IncarnateSlot'],
] as const

/** How many records `clearAllContent` deletes. */
export const countCleared = (content: MyContent): number =>
  CLEARED_LISTS.reduce((sum, [list]) => sum + content[list].length, 0)

/** What is deleted, list by list, and what is not, in words for the question before it. */
export function describeCleared(content: MyContent): { goes: string; stays: string } {
  const counts = new Map<string, number>(CLEARED_LISTS.map(([list]) => [list, content[list].length]))
  const goes = CREATION_TYPES.flatMap(({ list, label }) => (counts.get(list) ? `${label} (${counts.get(list)})` : []))
  const stays = CREATION_TYPES.flatMap(({ list, label }) => (counts.has(list) ? [] : label))
  return { goes: goes.join(', '), stays: stays.join(', ') }
}

/** Deletes what the lists hold, all of it or nothing. Every page then sees what is left, also after a failure. */
export async function clearAllContent(content: MyContent): Promise<void> {
  try {
    const store = storageManager.localProvider
    store.atomically(() => {
      for (const [list, type] of CLEARED_LISTS) for (const { id } of content[list]) store.remove(type, id)
    })
  } finally {
    await Promise.all(CLEARED_LISTS.map(([, type]) => refreshRecords(type)))
  }
}
