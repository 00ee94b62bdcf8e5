/** A file that the server needs, or could use, for the record to work. */
export interface ExpectedCompanionFile {
  filename: string
  required: boolean
  notes: string
}
