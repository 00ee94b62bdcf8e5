import type { Finding } from '../finding.ts'
import { importedTextOf } from '../importedText.ts'
import { recordAsImported } from '../recordAsImported.ts'

type Check<R, Issue> = (entityType: string, record: R) => readonly Issue[]

/**
 * Turns errors that a record had when it was imported into warnings: the server that it comes from may accept them, so
 * they must not block a save.
 */
export function spareImported<R extends object, Issue extends Finding>(
  check: Check<R, Issue>,
  entityType: string,
  record: R,
): readonly Issue[] {
  const issues = check(entityType, record)
  const imported = importedTextOf(record)
  if (!imported || issues.every(({ severity }) => severity !== 'error')) return issues
  const faults = new Set(check(entityType, recordAsImported(entityType, imported) as R).map(({ message }) => message))
  return issues.map(issue =>
    issue.severity === 'error' && faults.has(issue.message) ? { ...issue, severity: 'warning' as const } : issue,
  )
}
