import { type EntityRecord, withoutStamps } from '#ui/records/entityRecord.ts'
import { isEntityType } from './entityTables.ts'
import { draftRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/** A record without what the store sets on it, to tell whether two hold the same. */
const contentOf = (record: object) => JSON.stringify(withoutStamps(record))

/**
 * The newest draft that holds unsaved work: of a stored record one that is newer than the record and differs from it,
 * without an id one that holds more than any of the start records and is not stored yet. A failure finds none.
 */
export async function findLatestDraft(
  entityType: string,
  entityId = '',
  startRecords: readonly object[] = [],
): Promise<EntityRecord<'Draft'> | undefined> {
  try {
    const known = new Set(startRecords.map(contentOf))
    const stored = isEntityType(entityType) ? storageManager.localProvider.list(entityType) : []
    const own = stored.find(({ id }) => id === entityId)
    const isStored = ({ created_date: begun, lastSaved, draftData }: EntityRecord<'Draft'>) =>
      entityId
        ? own !== undefined && (lastSaved <= own.updated_date || contentOf(draftData) === contentOf(own))
        : // The draft of a new record stays behind when the program ends with its save.
          stored.some(record => record.created_date >= begun && nameOf(record) === nameOf(draftData))
    const isUnsaved = (draft: EntityRecord<'Draft'>) => !known.has(contentOf(draft.draftData)) && !isStored(draft)
    return await draftRepository.findLatest(entityType, entityId, isUnsaved)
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
