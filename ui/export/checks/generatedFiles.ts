import type { ExportFile } from '#ui/records/exportFile.ts'
import type { ValidationIssue } from './validationIssue.ts'

/** The files that a record makes, and what kept its writer from making them. */
export interface GeneratedFiles {
  files: readonly ExportFile[]
  issues: readonly ValidationIssue[]
}
