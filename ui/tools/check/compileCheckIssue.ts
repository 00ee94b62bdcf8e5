import type { Finding } from '#ui/records/finding.ts'

/** One finding about a record that is to be exported. */
export interface CompileCheckIssue extends Finding {
  /** The heading under which it is listed. */
  group: string
  severity: 'error' | 'warning'
  /** The field, or the generated file; empty when the finding concerns all of it. */
  field: string
}

const issue =
  (severity: CompileCheckIssue['severity']) =>
  (group: string, message: string, field = ''): CompileCheckIssue => ({ group, severity, message, field })

export const error = issue('error')
export const warning = issue('warning')

/** Groups in the order of their first issue. */
export function groupIssuesByGroup(
  issues: readonly CompileCheckIssue[],
): ReadonlyMap<string, readonly CompileCheckIssue[]> {
  const names = new Set(issues.map(({ group }) => group))
  return new Map([...names].map(name => [name, issues.filter(({ group }) => group === name)]))
}
