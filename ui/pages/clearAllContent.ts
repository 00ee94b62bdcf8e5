import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { contentService } from '#ui/data/contentService.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'

const CLEARED = [
  'Powerset',
  'Archetype',
  'InherentPower',
  'TemporaryPower',
  'IncarnateSlot',
  'IncarnatePower',
  'NPC',
  'Animation',
] as const

/** Deletes everything that the user has made of eight kinds. Every page then sees what is left, also after a failure. */
export async function clearAllContent(content: MyContent): Promise<void> {
  try {
    await contentService.clearAllHistory(content)
  } finally {
    await Promise.all(CLEARED.map(refreshRecords))
  }
}
