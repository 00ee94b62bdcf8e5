/** A result of a check of a record. Only an error stops a save. */
export interface Finding {
  severity: 'error' | 'warning' | 'info'
  message: string
  field?: string
}
