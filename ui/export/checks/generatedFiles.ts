import type { ExportFile } from '#ui/records/exportFile.ts'
import type { ValidationIssue } from './validationIssue.ts'

/** The files of a record, and the problems that came up while they were generated. */
export interface GeneratedFiles {
  files: readonly ExportFile[]
  issues: readonly ValidationIssue[]
}
