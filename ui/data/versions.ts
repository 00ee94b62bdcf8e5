import { withoutMadeClass } from '#ui/records/archetypes/archetype.ts'
import { type EntityRecord, type EntityType, STAMPED_FIELDS } from '#ui/records/entityRecord.ts'
import { withoutImportedText } from '#ui/records/importedText.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { FieldChange, VersionRecord } from '#ui/records/versionRecord.ts'
import { latestVersion, userRepository } from './repositories.ts'
import { packSnapshot, snapshotOf } from './snapshots.ts'
import { storageManager } from './storageManager.ts'

type Version = EntityRecord<'Version'>

/** Whom a version names as its author. */
export interface Author {
  email?: string
  full_name?: string
}

export interface VersionRequest {
  entityType: string
  entityId: string
  entityName?: string
  action?: 'create' | 'update'
  summary?: string
  branchName?: string
  snapshot: object
}

/**
 * Fields that a list of changes leaves out, because they would show a change twice: they are generated from other
 * fields, or hold the user's note on the save.
 */
const RETOLD = ['defFileContent', 'pfxContent', 'installationScript', 'versionNote']

const NEVER_LISTED = [...STAMPED_FIELDS, ...RETOLD]

/** Stores a snapshot of a record as its current version, with a list of what changed since the one before. */
export async function recordVersion(request: VersionRequest): Promise<Version> {
  return fileVersion(request, await userRepository.me())
}

/** The record as a version stores it: without the text that it was imported from, and without a generated class. */
function versioned(entityType: string, record: object): object {
  const own = withoutImportedText(record)
  return entityType === 'Archetype' ? withoutMadeClass(own) : own
}

/** The part of `recordVersion` that writes to the store, so that callers can store record and version together. */
export function fileVersion(request: VersionRequest, author: Author): Version {
  const { entityType, entityId } = request
  const previous = latestVersion(storageManager.localProvider.list('Version', entityId), entityType, entityId)
  return replaceCurrent(previous, makeVersion(request, author, previous))
}

/** Makes the version that follows the given one, without storing it. */
export function makeVersion(
  request: VersionRequest,
  author: Author,
  previous: Version | undefined,
): Omit<VersionRecord, 'isCurrentVersion'> {
  const { entityType, entityId, action = 'update', branchName } = request
  const snapshot = versioned(entityType, request.snapshot)
  return {
    entityType,
    entityId,
    entityName: request.entityName || nameOf(snapshot),
    versionNumber: (previous?.versionNumber || 0) + 1,
    snapshot: packSnapshot(snapshot),
    changes: changedFields(previous, snapshot, NEVER_LISTED),
    changeDescription: request.summary || (action === 'create' ? 'Initial version' : 'Updated'),
    ...signature(author),
    ...(branchName && { branchName }),
  }
}

/**
 * Stores a first version of a record that has none, because it was imported or copied. Call it before the record
 * changes, or nobody could go back to its first state.
 */
export function fileFirstState(entityType: EntityType, entityId: string, author: Author): void {
  const store = storageManager.localProvider
  const snapshot = store.get(entityType, entityId)
  if (snapshot && !latestVersion(store.list('Version', entityId), entityType, entityId))
    fileVersion({ entityType, entityId, action: 'create', snapshot }, author)
}

/** Whether a record has changed since its current version. Without a new one, nobody could go back to its state. */
export const needsVersion = (entityType: EntityType, record: object, current: Version | undefined) =>
  changedFields(current, versioned(entityType, record), NEVER_LISTED).length > 0

/** Like `recordVersion`, for callers that have the previous version. Changes of generated texts are listed too. */
export async function createVersion(
  entityType: string,
  entityId: string,
  record: object,
  previous: Version | null | undefined,
  changeDescription: string,
  user?: Author | null,
): Promise<Version> {
  return replaceCurrent(previous, {
    entityType,
    entityId,
    entityName: nameOf(record),
    versionNumber: (previous?.versionNumber || 0) + 1,
    snapshot: packSnapshot(record),
    changes: changedFields(previous, record, STAMPED_FIELDS),
    changeDescription,
    ...signature(user),
  })
}

/** Stores a version as the current one and unmarks the previous, both or neither: a record always has a current one. */
function replaceCurrent(
  previous: Version | null | undefined,
  version: Omit<VersionRecord, 'isCurrentVersion'>,
): Version {
  const store = storageManager.localProvider
  return store.atomically(() => {
    const filed = store.create('Version', { ...version, isCurrentVersion: true })
    if (previous) store.update('Version', previous.id, { isCurrentVersion: false })
    return filed
  })
}

const signature = (user: Author | null | undefined) => ({
  changedBy: user?.email || '',
  changedByName: user?.full_name || '',
})

/** The changed fields, by name only, because both snapshots hold the values. */
function changedFields(previous: Version | null | undefined, after: object, ignored: readonly string[]): FieldChange[] {
  const before = previous && snapshotOf(previous)
  if (!before) return []
  return Object.keys(after)
    .filter(field => !ignored.includes(field))
    .map(field => changeOf(field, before, after))
    .flatMap(({ field, oldValue, newValue }) => (oldValue === newValue ? [] : { field }))
}

/** What a version has changed, with the values before and after it. */
export function changesWithValues(previous: Version | undefined, current: Version): FieldChange[] {
  const [before, after] = [previous && snapshotOf(previous), snapshotOf(current)]
  return current.changes.map(change => ({ ...changeOf(change.field, before, after), ...change }))
}

function changeOf(field: string, before: object | undefined, after: object | undefined): FieldChange {
  const [oldValue, newValue] = [before, after].map(record => JSON.stringify(fieldsOf(record)[field]))
  return { field, ...(oldValue !== undefined && { oldValue }), ...(newValue !== undefined && { newValue }) }
}
