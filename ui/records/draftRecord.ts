/** The unsaved work of one visit to a form. */
export interface DraftRecord {
  entityType: string
  /** Empty for a record that is not stored yet. */
  entityId: string
  entityName: string
  draftData: object
  lastSaved: string
  isRecovery: boolean
  expiresAt: string
}
