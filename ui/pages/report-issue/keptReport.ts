/*
 * Keeps one unsent report in the local store and reads it back as a complete form, whatever the
 * stored text holds.
 */
import { ISSUE_SEVERITIES, ISSUE_SUITES, ISSUE_TYPES } from '#bridge/supportIssue.ts'
import { localStore } from '#ui/data/localStore.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { EMPTY_REPORT, type ReportIssueForm } from './issueForm.ts'

const KEY = 'tm-issue-report'

/** Stores an unsent report, because the user may look something up on another page, or the program may crash again. */
export function keepReport(report: ReportIssueForm): void {
  // Compares by identity, so a form that was emptied by hand is still written.
  if (report === EMPTY_REPORT) localStore.remove(KEY)
  else localStore.tryWrite(KEY, JSON.stringify(report))
}

export function readKeptReport(): ReportIssueForm {
  const text = localStore.read(KEY)
  // Returns the shared object, so that saving it unchanged removes the entry.
  if (!text) return EMPTY_REPORT
  const kept = fieldsOf(parseJson(text))
  // Each field is checked alone, so one unknown choice falls back to its default without losing
  // the other fields. The text 'true' doesn't count as true.
  return {
    type: ISSUE_TYPES.find(type => type === kept.type) ?? EMPTY_REPORT.type,
    suite: ISSUE_SUITES.find(suite => suite === kept.suite) ?? EMPTY_REPORT.suite,
    severity: ISSUE_SEVERITIES.find(severity => severity === kept.severity) ?? EMPTY_REPORT.severity,
    title: textOf(kept.title),
    description: textOf(kept.description),
    stepsToReproduce: textOf(kept.stepsToReproduce),
    expectedResult: textOf(kept.expectedResult),
    actualResult: textOf(kept.actualResult),
    contact: textOf(kept.contact),
    includeDiagnostics: kept.includeDiagnostics === true,
  }
}
