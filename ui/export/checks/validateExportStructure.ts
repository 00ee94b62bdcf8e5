/*
 * Makes the files of a record and gathers what the checks find in them. The inner function,
 * checkFiles, makes the files and joins the findings; the exported one passes these through
 * spareImported and sorts the rest by severity. Both remember their answers for each record
 * object, so a record has to be replaced, not changed in place, for a new check to run.
 */
import { spareImported } from '#ui/records/checks/importedFaults.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { makeFiles } from '../makeFiles.ts'
import { validateBlockBraces } from './blockBraces.ts'
import { findBundleRules } from './bundleRules.ts'
import { checkNameLinkage } from './nameLinkage.ts'
import { type ReferenceMatch, runReferenceCompare } from './referenceCompare.ts'
import { rememberByRecord } from './rememberByRecord.ts'
import { validateStringTableLinkage } from './stringTableLinkage.ts'
import { type IssueSummary, makeIssue, summarizeIssues, type ValidationIssue } from './validationIssue.ts'

export interface StructuralValidationResult {
  /** The files as an export would write them. */
  files: readonly ExportFile[]
  issues: readonly ValidationIssue[]
  summary: IssueSummary
  /**
   * Null when the comparison is turned off or finds no example with content.
   */
  referenceMatch: ReferenceMatch | null
}

const unchecked = (entityType: string) =>
  makeIssue(
    'warning',
    'Structural Validation',
    `No structural validator is registered for entity type "${entityType}".`,
  )

const checkFiles = rememberByRecord((entityType, entity, { includeReferenceCompare = true }) => {
  const { check } = findBundleRules(entityType) ?? {}
  // A type for which no files can be made goes on with empty lists, so the checks below still run.
  const { files, issues } = makeFiles(entityType, entity) ?? { files: [], issues: [] }
  const comparison = includeReferenceCompare ? runReferenceCompare(entityType, entity, files) : undefined
  const all = [
    ...issues,
    ...(check?.(entity, files, entityType) ?? [unchecked(entityType)]),
    ...validateBlockBraces(files),
    ...validateStringTableLinkage(files),
    ...checkNameLinkage(entityType, entity),
    ...(comparison?.issues ?? []),
  ]
  return { files, issues: all, referenceMatch: comparison?.referenceMatch ?? null }
})

/**
 * Whether a record would export cleanly: makes its files and checks them. Errors among the issues block a save. Throws
 * only when the type's writer refuses the record.
 */
export const validateExportStructure = rememberByRecord((entityType, entity, options): StructuralValidationResult => {
  const checked = checkFiles(entityType, entity, options)
  // Uses the same options as the first call, so asking for the same record again returns the
  // remembered answer and makes no files.
  const issuesOf = (type: string, record: object) => checkFiles(type, record, options).issues
  const issues = spareImported(issuesOf, entityType, entity)
  // The issues come after the spread and replace the full list from checkFiles. The summary is
  // made from the same shortened list, so the two agree.
  return { ...checked, issues, summary: summarizeIssues(issues) }
})
