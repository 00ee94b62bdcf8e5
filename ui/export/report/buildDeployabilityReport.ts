/*
 * Turns the result of an export inspection into the data of the report card. The issues of the
 * files and those of the record's values are put in one list, and from it come the file statuses,
 * the groups by severity, the sections by subject and the next steps. The contract of the type
 * adds whether automatic deployment is allowed. Faults that only a form knows are merged in
 * afterwards, by a separate step that copies the finished report and replaces just the parts that
 * they change.
 */
import { findKind } from '#ui/kit/contentKinds.ts'
import { validateEditorEntity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { findBundleRules } from '../checks/bundleRules.ts'
import type { ExpectedCompanionFile } from '../checks/expectedCompanionFile.ts'
import { inspectExport } from '../checks/inspectExport.ts'
import type { ReferenceMatch } from '../checks/referenceCompare.ts'
import { rememberByRecord } from '../checks/rememberByRecord.ts'
import { makeIssue, summarizeIssues, type ValidationIssue } from '../checks/validationIssue.ts'
import {
  type AutomaticDeploymentStatus,
  getAutomaticDeploymentStatus,
  getEffectiveReadinessInfo,
} from '../contracts/automaticDeployment.ts'
import { getSuiteContract } from '../contracts/contractLookup.ts'
import { getReadinessInfo, type ReadinessInfo } from '../contracts/readiness.ts'
import type { SuiteContract } from '../contracts/suiteContract.ts'
import { listFileStatuses, type ReportFileStatus } from './fileStatus.ts'
import { fixGuidanceFor } from './fixGuidance.ts'

export interface GuidedIssue extends ValidationIssue {
  /** What to do about it. */
  fixGuidance: string
}

export interface DeployabilityReportData {
  entityType: string
  targetName: string
  readiness: ReadinessInfo
  referenceMatch: ReferenceMatch | null
  summary: {
    /**
     * Counts only files that exist, so it can be lower than the length of `generatedFiles`, which
     * also lists expected files that are missing.
     */
    generatedFileCount: number
    missingRequiredCount: number
    missingRecommendedCount: number
    criticalCount: number
    warningCount: number
    infoCount: number
  }
  automaticDeployment: AutomaticDeploymentStatus
  contract: SuiteContract | null
  generatedFiles: readonly ReportFileStatus[]
  missingCompanionFiles: readonly ReportFileStatus[]
  /** The issues by subject. One may stand under several. */
  sections: {
    namingIssues: readonly ValidationIssue[]
    unresolvedReferenceIssues: readonly ValidationIssue[]
    stringTableIssues: readonly ValidationIssue[]
    structuralCompareIssues: readonly ValidationIssue[]
  }
  issues: {
    critical: readonly GuidedIssue[]
    warning: readonly GuidedIssue[]
    informational: readonly GuidedIssue[]
  }
  nextSteps: readonly string[]
}

/**
 * The guidance depends on the type as well as on the issue, so both are passed on. Used for the
 * report and again for a form's faults, so that both get their advice in the same way.
 */
export function groupIssuesBySeverity(issues: readonly ValidationIssue[], entityType: string) {
  const { errors, warnings, infos } = summarizeIssues(issues)
  const guide = (issue: ValidationIssue): GuidedIssue => ({ ...issue, fixGuidance: fixGuidanceFor(issue, entityType) })
  return { critical: errors.map(guide), warning: warnings.map(guide), informational: infos.map(guide) }
}

/** The files that a record should have. For a type without rules, these are the generated ones. */
export const listExpectedCompanionFiles = (
  entityType: string,
  entity: object,
  files: readonly { filename: string }[],
): readonly ExpectedCompanionFile[] =>
  findBundleRules(entityType)?.expectedFiles?.(entity) ??
  files.map(({ filename }) => ({ filename, required: true, notes: '' }))

function sectionsOf(issues: readonly ValidationIssue[]): DeployabilityReportData['sections'] {
  // Looks for a part anywhere in the group's name in lower case, so the parts must be written in
  // lower case. `Incarnate Naming` matches `naming`, for example.
  const inGroup = (...parts: string[]) =>
    issues.filter(({ group }) => parts.some(part => group.toLowerCase().includes(part)))
  // A set, so that the filter below can take an issue by its group or by its message, yet list it
  // once and in the original order.
  const references = new Set(inGroup('linkage', 'includes'))
  return {
    namingIssues: inGroup('naming'),
    unresolvedReferenceIssues: issues.filter(
      issue => references.has(issue) || issue.message.toLowerCase().includes('reference'),
    ),
    stringTableIssues: inGroup('string table'),
    structuralCompareIssues: inGroup('reference compare'),
  }
}

/**
 * Limits the issues that are looked at, not the lines that come out.
 */
const MOST_STEPS = 8

/**
 * Expects the critical issues first, because warnings only get the places that are left: with 6
 * errors and 5 warnings, 2 warnings count. Equal advice is merged after the cut, so those 8 issues
 * may give a single step. The set also keeps the steps distinct, which the list on the card needs
 * for its keys. A gate adds its own line on top and doesn't use up a place.
 */
function listNextSteps(issues: readonly GuidedIssue[], { allowed, reason }: AutomaticDeploymentStatus): string[] {
  const fixes = new Set(issues.slice(0, MOST_STEPS).map(({ fixGuidance }) => fixGuidance))
  return [
    ...(!allowed && reason ? [`Automatic deploy is gated: ${reason}`] : []),
    ...(fixes.size > 0 ? fixes : ['No blocking structural issues detected. Run an in-server smoke test after export.']),
  ]
}

/** The findings that a form shows under its fields, as issues of the report. */
const ofValues = (entityType: string, entity: object) =>
  validateEditorEntity(entityType, entity).map(({ severity, message, field }) =>
    makeIssue(severity, 'Out-of-Range Values', message, { field }),
  )

/** All that the report card says of a record: its files, what is wrong with them, and what to do next. */
export const buildDeployabilityReport = rememberByRecord((entityType, entity, options): DeployabilityReportData => {
  const { files, issues: ofFiles, referenceMatch } = inspectExport(entityType, entity, options)
  // Must be complete before the next steps, since the file statuses, the severities and the
  // sections are all taken from this one list. The issues of values name a field but no file.
  const found = [...ofValues(entityType, entity), ...ofFiles]
  const expected = listExpectedCompanionFiles(entityType, entity, files)
  const generatedFiles = listFileStatuses(entityType, expected, files, found)
  const issues = groupIssuesBySeverity(found, entityType)
  // Filtered from the statuses, not from the expected files, so that the notices and the table
  // can't disagree. With 3 files missing, 2 of them required, the summary has 2 required and 1
  // recommended.
  const missingCompanionFiles = generatedFiles.filter(({ missing }) => missing)
  const missingRequiredCount = missingCompanionFiles.filter(({ required }) => required).length
  const criticalCount = issues.critical.length

  // A kind may name a contract other than its own type; otherwise the type itself is looked up.
  // Where nothing is found, the two calls that follow get the type instead, and the test with
  // `ModPackage` shows that such a type is gated.
  const contract = getSuiteContract(findKind(entityType)?.contract ?? entityType)
  const automaticDeployment = getAutomaticDeploymentStatus(contract ?? entityType)
  return {
    entityType,
    targetName: nameOf(entity) || '(unnamed)',
    readiness: getEffectiveReadinessInfo(contract ?? entityType, { criticalCount, missingRequiredCount }),
    referenceMatch,
    summary: {
      generatedFileCount: generatedFiles.filter(({ generated }) => generated).length,
      missingRequiredCount,
      missingRecommendedCount: missingCompanionFiles.length - missingRequiredCount,
      criticalCount,
      warningCount: issues.warning.length,
      infoCount: issues.informational.length,
    },
    automaticDeployment,
    contract,
    generatedFiles,
    missingCompanionFiles,
    sections: sectionsOf(found),
    issues,
    nextSteps: listNextSteps([...issues.critical, ...issues.warning], automaticDeployment),
  }
})

/** Adds the errors that only a form finds, such as a name that another record has. They block an export, too. */
export function withFormFaults(report: DeployabilityReportData, faults: readonly Finding[]): DeployabilityReportData {
  // Gives back the same object, so a form without faults costs nothing.
  if (faults.length === 0) return report
  const { entityType, summary, issues, automaticDeployment } = report
  // The severity of a finding is dropped: whatever is passed in becomes an error and blocks the
  // record.
  const found = faults.map(({ message, field }) => makeIssue('error', 'Form', message, field ? { field } : {}))
  // The form's faults go first, so that their advice falls within the issues that the next steps
  // look at. The count is taken from the merged list: 1 fault and 2 earlier errors give 3. The
  // steps are then listed anew, because the line that says nothing is wrong would no longer hold.
  const critical = [...groupIssuesBySeverity(found, entityType).critical, ...issues.critical]
  return {
    ...report,
    readiness: getReadinessInfo('blocked-by-validation'),
    summary: { ...summary, criticalCount: critical.length },
    issues: { ...issues, critical },
    nextSteps: listNextSteps([...critical, ...issues.warning], automaticDeployment),
  }
}
