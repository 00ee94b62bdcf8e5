import { contentOf, type EntityRecord, type EntityType, withoutStamps } from '#ui/records/entityRecord.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { isEntityType } from './entityTables.ts'
import type { StoredRecord } from './newerWork.ts'
import { draftRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'

type Draft = EntityRecord<'Draft'>

/** Whether a draft of a stored record is newer than that and differs from it. */
const isAhead = ({ lastSaved, draftData }: Draft, stored: EntityRecord) =>
  lastSaved > stored.updated_date && contentOf(draftData) !== contentOf(stored)

const listRecords = (entityType: string): readonly EntityRecord[] =>
  isEntityType(entityType) ? storageManager.localProvider.list(entityType) : []

/**
 * Whether a record may have been saved from this draft of a new record. If the program is closed while it saves a new
 * record, the draft of that record still exists.
 */
const isSavedFrom = (draft: Draft) => (record: EntityRecord) =>
  record.created_date >= draft.created_date && nameOf(record) === nameOf(draft.draftData)

/**
 * Returns the newest draft with unsaved work. With an id, it is newer than the stored record and differs from it.
 * Without an id, it belongs to a new record, differs from all start records and was not stored since. With a name, it was
 * saved under that name. Returns undefined when the drafts can't be read.
 */
export async function findLatestDraft(
  entityType: string,
  entityId = '',
  startRecords: readonly object[] = [],
  entityName?: string,
): Promise<Draft | undefined> {
  try {
    const known = new Set(startRecords.map(contentOf))
    const stored = listRecords(entityType)
    const own = stored.find(({ id }) => id === entityId)
    const isStored = (draft: Draft) =>
      entityId ? own !== undefined && !isAhead(draft, own) : stored.some(isSavedFrom(draft))
    const isUnsaved = (draft: Draft) => !known.has(contentOf(draft.draftData)) && !isStored(draft)
    const isNamed = (draft: Draft) => entityName === undefined || isSameName(draft.entityName, entityName)
    return await draftRepository.findLatest(entityType, entityId, draft => isNamed(draft) && isUnsaved(draft))
  } catch (error) {
    console.error('Failed to fetch draft:', error)
    return undefined
  }
}

/** The newest draft with unsaved work on a stored record. */
function findAhead(drafts: readonly Draft[], stored: EntityRecord) {
  const ahead = drafts.filter(draft => draft.entityId === stored.id && isAhead(draft, stored))
  return newestFirst(ahead, ({ lastSaved }) => lastSaved)[0]
}

const justAfter = (date: string) => new Date(Date.parse(date) + 1).toISOString()

/** Changes fields of a draft and keeps it newer than its record, so that the form still offers it. */
function updateDraft(draft: Draft, fields: object, { updated_date }: EntityRecord): void {
  const lastSaved = draft.lastSaved > updated_date ? draft.lastSaved : justAfter(updated_date)
  storageManager.localProvider.update('Draft', draft.id, { draftData: { ...draft.draftData, ...fields }, lastSaved })
}

/** Changes a stored record from outside its form. The newest draft with unsaved work on it changes in the same way. */
export function updateWithDraft<T extends EntityType>(
  entityType: T,
  stored: EntityRecord<T>,
  change: (record: object) => object,
): EntityRecord<T> {
  const store = storageManager.localProvider
  const draft = findAhead(store.list('Draft', stored.id), stored)
  const updated = store.update(entityType, stored.id, change(stored))
  if (draft) updateDraft(draft, change(draft.draftData), updated)
  return updated
}

/** The fields of a record that a draft of its earlier state hasn't changed. */
function fieldsToFollow(draftData: object, before: object, after: object) {
  const textIn = (record: object, field: string) => JSON.stringify(fieldsOf(record)[field])
  return Object.fromEntries(
    Object.entries(after).filter(([field]) => textIn(draftData, field) === textIn(before, field)),
  )
}

/**
 * Updates the drafts of records that an import has replaced, given these records as they were before. What somebody has
 * typed stays, and the other fields are as in the new record.
 */
export function updateDraftsOf(replaced: readonly StoredRecord[]): void {
  const store = storageManager.localProvider
  const drafts = store.list('Draft')
  for (const { entityType, record: before } of replaced) {
    const draft = findAhead(drafts, before)
    const after = draft && store.get(entityType, before.id)
    if (after) updateDraft(draft, fieldsToFollow(draft.draftData, before, after), after)
  }
}

/**
 * Runs an import, after which forms still offer the drafts of new records. A record that comes from a file isn't saved
 * from such a draft, even if it has the same name.
 */
export function keepNewDrafts<Result>(runImport: () => Result): Result {
  const store = storageManager.localProvider
  const savedFrom = (draft: Draft) => listRecords(draft.entityType).filter(isSavedFrom(draft))
  return store.atomically(() => {
    const unsaved = store.list('Draft').filter(draft => !draft.entityId && savedFrom(draft).length === 0)
    const result = runImport()
    const dated = unsaved.flatMap(draft => {
      const [latest] = newestFirst(savedFrom(draft), record => record.created_date)
      return latest ? { ...draft, created_date: justAfter(latest.created_date) } : []
    })
    store.bulkImport('Draft', dated)
    return result
  })
}

/** Deletes a draft. A failure is only logged, because a draft is just a spare copy. */
export async function deleteDraft(id: string): Promise<void> {
  try {
    await draftRepository.remove(id)
  } catch (error) {
    console.error('Failed to delete draft:', error)
  }
}

/**
 * The content that a form restores from a draft. A new record gets no id and dates from it: with the id of a stored
 * record, saving would replace that one.
 */
export const recoveredData = (draft: Draft): object =>
  draft.entityId ? draft.draftData : withoutStamps(draft.draftData)

/**
 * Deletes drafts that were last saved over a week ago, except the newest of each stored record and of each new one, by
 * its name: somebody may come back to it after a holiday. Runs once, when the program starts.
 */
export function removeExpiredDrafts(now = Date.now()): void {
  const store = storageManager.localProvider
  const seen = new Set<string>()
  const isNewest = ({ entityType, entityId, entityName }: Draft) => {
    const owner = JSON.stringify([entityType, entityId || entityName, !entityId])
    return !seen.has(owner) && seen.add(owner)
  }
  const isOwnerThere = ({ entityType, entityId }: Draft) =>
    !entityId || (isEntityType(entityType) && store.list(entityType, entityId).some(({ id }) => id === entityId))
  const expired = newestFirst(store.list('Draft'), draft => draft.lastSaved)
    .filter(draft => !isNewest(draft) || !isOwnerThere(draft))
    .filter(draft => Date.parse(draft.expiresAt) < now)
  if (expired.length === 0) return
  store.atomically(() => expired.forEach(draft => store.remove('Draft', draft.id)))
}
