import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'

/** One finding about the files that a record makes. */
export interface ValidationIssue extends Finding {
  /** The family of the rule. The report sorts issues into its sections by words in this name. */
  group: string
  /** The generated file that the finding is about. */
  fileName?: string
  /** The part of an expression that is not understood. */
  token?: string
  /** The power gate that is no stock power. */
  powerGate?: string
}

export const makeIssue = (
  severity: ValidationIssue['severity'],
  group: string,
  message: string,
  extra: Omit<ValidationIssue, 'severity' | 'group' | 'message'> = {},
): ValidationIssue => ({ severity, group, message, ...extra })

export const summarizeIssues = (issues: readonly ValidationIssue[]) => ({
  ...splitIssuesBySeverity(issues),
  infos: issues.filter(({ severity }) => severity === 'info'),
})

export type IssueSummary = ReturnType<typeof summarizeIssues>
