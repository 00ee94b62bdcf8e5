import { messageOf } from '#ui/records/messageOf.ts'
import { rememberByRecord } from './rememberByRecord.ts'
import { type StructuralValidationResult, validateExportStructure } from './validateExportStructure.ts'
import { makeIssue, summarizeIssues } from './validationIssue.ts'

/**
 * `validateExportStructure` for pages, which show a record while it is being written: what a writer says when it refuses
 * the record is one error.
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
