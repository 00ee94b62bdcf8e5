import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { CLEARED_LISTS, contentService } from '#ui/data/contentService.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { CREATION_TYPES } from '#ui/tools/creations/creations.ts'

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

/** Deletes everything that the user has made of eight kinds. Every page then sees what is left, also after a failure. */
export async function clearAllContent(content: MyContent): Promise<void> {
  try {
    await contentService.clearAllHistory(content)
  } finally {
    await Promise.all(CLEARED_LISTS.map(([, type]) => refreshRecords(type)))
  }
}
