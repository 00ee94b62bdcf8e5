import type { Finding } from '../finding.ts'
import { importedTextOf } from '../importedText.ts'
import { recordAsImported } from '../recordAsImported.ts'

type Check<Issue> = (entityType: string, record: object) => readonly Issue[]

/**
 * What was wrong with a record's text when it came in stops nobody: the server that it is from may take it. It is still
 * told, as a warning.
 */
export function spareImported<Issue extends Finding>(
  check: Check<Issue>,
  entityType: string,
  record: object,
): readonly Issue[] {
  const issues = check(entityType, record)
  const imported = importedTextOf(record)
  if (!imported || issues.every(({ severity }) => severity !== 'error')) return issues
  const faults = new Set(check(entityType, recordAsImported(entityType, imported)).map(({ message }) => message))
  return issues.map(issue =>
    issue.severity === 'error' && faults.has(issue.message) ? { ...issue, severity: 'warning' as const } : issue,
  )
}
