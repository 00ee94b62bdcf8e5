/** One thing that a check of a record has to say. Only an error stops a save. */
export interface Finding {
  severity: 'error' | 'warning' | 'info'
  message: string
  field?: string
}
