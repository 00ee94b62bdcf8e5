import { messageOf } from '#ui/records/messageOf.ts'
import { rememberByRecord } from './rememberByRecord.ts'
import { type StructuralValidationResult, validateExportStructure } from './validateExportStructure.ts'
import { makeIssue, summarizeIssues } from './validationIssue.ts'

/**
 * `validateExportStructure` for pages, which check a record while the user still edits it. When a writer refuses the
 * record, the result has its message as the only error.
 */
export const inspectExport = rememberByRecord((entityType, entity, options): StructuralValidationResult => {
  try {
    return validateExportStructure(entityType, entity, options)
  } catch (reason) {
    const message = messageOf(reason)
    const issues = [makeIssue('error', 'Structural Validation', message)]
    return { files: [], issues, summary: summarizeIssues(issues), referenceMatch: null }
  }
})
