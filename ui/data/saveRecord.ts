import { withoutMadeClass } from '#ui/records/archetypes/archetype.ts'
import type { EntityRecord, EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { Finding } from '#ui/records/finding.ts'
import { refreshRecords } from './cachedRecords.ts'
import { ENTITY_TABLES } from './entityTables.ts'
import { queryCache } from './queryCache.ts'
import { userRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { type Author, fileFirstState, fileVersion } from './versions.ts'

export interface SaveRules<T extends EntityType> {
  entityType: T
  check: (record: EntityRecords[T]) => readonly Finding[]
  /** Changes other records that depend on this one. They are stored together with it. */
  alongside?: (author: Author) => void
}

/** The name and summary of the new version. Defaults: the record's name, and "Initial version" or "Updated". */
export interface VersionNote {
  entityName?: string
  summary?: string
}

/**
 * Checks and stores a record together with its version, both or neither, and refreshes the pages that show it.
 * Without an id the record is new. Throws the first error, in words for the user.
 */
export async function saveRecord<T extends EntityType>(
  { entityType, check, alongside }: SaveRules<T>,
  record: EntityRecords[T],
  id: string | null | undefined,
  note: VersionNote = {},
): Promise<EntityRecord<T>> {
  const error = check(record).find(finding => finding.severity === 'error')
  if (error) throw new Error(error.message)

  const author = await userRepository.me()
  const saved = storageManager.localProvider.atomically(() => {
    alongside?.(author)
    return storeWithVersion(entityType, record, id, note, author)
  })
  // Without this, the next page would first show the record as it was before the save.
  queryCache.setQueryData([ENTITY_TABLES[entityType].one, saved.id], saved)
  void refreshRecords(entityType)
  return saved
}

/** The part of `saveRecord` that touches the store: records that belong together are stored together. */
export function storeWithVersion<T extends EntityType>(
  entityType: T,
  record: EntityRecords[T],
  id: string | null | undefined,
  note: VersionNote,
  author: Author,
): EntityRecord<T> {
  const store = storageManager.localProvider
  return store.atomically(() => {
    if (id) fileFirstState(entityType, id, author)
    const kept = entityType === 'Archetype' ? withoutMadeClass(record) : record
    const stored = id ? store.update(entityType, id, kept) : store.create(entityType, kept)
    const action = id ? 'update' : 'create'
    fileVersion({ ...note, entityType, entityId: stored.id, action, snapshot: stored }, author)
    return stored
  })
}
