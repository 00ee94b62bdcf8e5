import { fieldsOf, textOf, toNumberOr } from './looseValue.ts'

/**
 * A field that has changed since the version before. Values are JSON text; a missing value has no entry. Stored
 * versions only have the name of the field, unless an older program has stored them.
 */
export interface FieldChange {
  field: string
  oldValue?: string
  newValue?: string
}

/** One saved state of a record. */
export interface VersionRecord {
  entityType: string
  entityId: string
  entityName: string
  versionNumber: number
  /** The record as it was saved: packed, or plain in a backup and from an older program. */
  snapshot: string | object
  changes: FieldChange[]
  changeDescription: string
  changedBy: string
  changedByName: string
  isCurrentVersion: boolean
  /** Set if the user has saved this state as a branch. Such versions are the last that are deleted to make room. */
  branchName?: string
}

/** A named copy of a record, saved to be worked on later. */
export interface VersionBranchRecord {
  entityType: string
  entityId: string
  branchName: string
  baseVersion: number
  snapshot: object
  description: string
  isMerged: boolean
}

/** Reads a stored version. Fields that an imported file or an older program left out are filled in. */
export const readVersion = (stored: Readonly<Record<string, unknown>>): VersionRecord => ({
  ...stored,
  entityType: textOf(stored.entityType),
  entityId: textOf(stored.entityId),
  entityName: textOf(stored.entityName),
  versionNumber: toNumberOr(stored.versionNumber, 0),
  snapshot: typeof stored.snapshot === 'string' ? stored.snapshot : fieldsOf(stored.snapshot),
  changes: (Array.isArray(stored.changes) ? stored.changes : []).map(fieldsOf).map(readChange),
  changeDescription: textOf(stored.changeDescription),
  changedBy: textOf(stored.changedBy),
  changedByName: textOf(stored.changedByName),
  isCurrentVersion: stored.isCurrentVersion === true,
})

const readChange = ({ field, oldValue, newValue }: Readonly<Record<string, unknown>>): FieldChange => ({
  field: textOf(field),
  ...(typeof oldValue === 'string' && { oldValue }),
  ...(typeof newValue === 'string' && { newValue }),
})
