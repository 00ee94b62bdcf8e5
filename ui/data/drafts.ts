import { type EntityRecord, withoutStamps } from '#ui/records/entityRecord.ts'
import { isEntityType } from './entityTables.ts'
import { draftRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/**
 * The newest draft of a stored record or, without an id, of one that is not stored yet. New forms are kept before
 * anybody touches them: drafts that hold no more than one of the start records are passed over. A failure finds none.
 */
export async function findLatestDraft(
  entityType: string,
  entityId = '',
  startRecords: readonly object[] = [],
): Promise<EntityRecord<'Draft'> | undefined> {
  try {
    if (entityId) return await draftRepository.findLatest(entityType, entityId)
    const untouched = new Set(startRecords.map(record => JSON.stringify(record)))
    const stored = isEntityType(entityType) ? storageManager.localProvider.list(entityType) : []
    // The draft of a new record stays behind when the record is stored; then it holds nothing that is unsaved.
    const isUnsaved = ({ created_date: begun, draftData }: EntityRecord<'Draft'>) =>
      !untouched.has(JSON.stringify(draftData)) &&
      !stored.some(record => record.created_date >= begun && nameOf(record) === nameOf(draftData))
    return await draftRepository.findLatest(entityType, '', isUnsaved)
  } catch (error) {
    console.error('Failed to fetch draft:', error)
    return undefined
  }
}

/** Removes a draft. It is only a spare copy, so a failure is logged and stops nobody. */
export async function deleteDraft(id: string): Promise<void> {
  try {
    await draftRepository.remove(id)
  } catch (error) {
    console.error('Failed to delete draft:', error)
  }
}

/** What a form takes over from a draft. A form for a new record must not take the identity of a stored one with it. */
export const recoveredData = (draft: EntityRecord<'Draft'>): object =>
  draft.entityId ? draft.draftData : withoutStamps(draft.draftData)

/** Run once at start: drafts that nobody asked for in a week go. */
export function removeExpiredDrafts(now = Date.now()): void {
  const store = storageManager.localProvider
  const expired = store.list('Draft').filter(draft => Date.parse(draft.expiresAt) < now)
  if (expired.length === 0) return
  store.atomically(() => expired.forEach(draft => store.remove('Draft', draft.id)))
}
