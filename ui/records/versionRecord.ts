/** A field that differs from the version before. Values are JSON text; a side without a value has no entry. */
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
  snapshot: object
  changes: FieldChange[]
  changeDescription: string
  changedBy: string
  changedByName: string
  isCurrentVersion: boolean
}

/** A named copy of a record, put aside to be worked on later. */
export interface VersionBranchRecord {
  entityType: string
  entityId: string
  branchName: string
  baseVersion: number
  snapshot: object
  description: string
  isMerged: boolean
}
