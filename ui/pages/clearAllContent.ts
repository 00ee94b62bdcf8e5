import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { CREATION_TYPES } from '#ui/tools/creations/creations.ts'

/** The lists that are cleared, each with the type of its records. */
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

/** Describes what clearing deletes and what it leaves, for the question to the user. */
export function describeCleared(content: MyContent): { deleted: string; kept: string } {
  const counts = new Map<string, number>(CLEARED_LISTS.map(([list]) => [list, content[list].length]))
  const deleted = CREATION_TYPES.flatMap(({ list, label }) =>
    counts.get(list) ? `${label} (${counts.get(list)})` : [],
  )
  const kept = CREATION_TYPES.flatMap(({ list, label }) => (counts.has(list) ? [] : label))
  return { deleted: deleted.join(', '), kept: kept.join(', ') }
}

/** Deletes all records of these lists, or none of them if one fails. Other pages are refreshed in both cases. */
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
