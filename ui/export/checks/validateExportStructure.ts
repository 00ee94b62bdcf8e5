import type { ExportFile } from '#ui/records/exportFile.ts'
import { validateBlockBraces } from './blockBraces.ts'
import { findBundleRules, type GeneratedFiles, type ReferenceMatch } from './bundleRules.ts'
import { rememberByRecord } from './rememberByRecord.ts'
import { validateStringTableLinkage } from './stringTableLinkage.ts'
import { type IssueSummary, makeIssue, summarizeIssues, type ValidationIssue } from './validationIssue.ts'

export interface StructuralValidationResult {
  /** The files as an export would write them. */
  files: readonly ExportFile[]
  issues: readonly ValidationIssue[]
  summary: IssueSummary
  referenceMatch: ReferenceMatch | null
}

const unchecked = (entityType: string) =>
  makeIssue(
    'warning',
    'Structural Validation',
    `No structural validator is registered for entity type "${entityType}".`,
  )

export const generateExportFiles = (entityType: string, entity: object): GeneratedFiles =>
  findBundleRules(entityType)?.generate(entity) ?? { files: [], issues: [unchecked(entityType)] }

/**
 * Whether a record would export cleanly: makes its files and checks them. Errors among the issues block a save. Throws
 * only when the type's writer refuses the record.
 */
export const validateExportStructure = rememberByRecord(
  (entityType, entity, { includeReferenceCompare = true }): StructuralValidationResult => {
    const rules = findBundleRules(entityType)
    const { files, issues } = generateExportFiles(entityType, entity)
    const comparison = includeReferenceCompare ? rules?.compare?.(entity, files) : undefined
    const all = [
      ...issues,
      ...(rules?.check?.(entity, files, entityType) ?? (rules ? [unchecked(entityType)] : [])),
      ...validateBlockBraces(files),
      ...validateStringTableLinkage(files),
      ...(comparison?.issues ?? []),
    ]
    return { files, issues: all, summary: summarizeIssues(all), referenceMatch: comparison?.referenceMatch ?? null }
  },
)
