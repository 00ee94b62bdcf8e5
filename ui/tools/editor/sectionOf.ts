import type { AnyRow } from '#ui/kit/form/fieldRows.ts'
import { holdsField } from '#ui/kit/form/holdsField.ts'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { EditorSuite } from './editorSuite.ts'

interface Framed {
  frame: EditorSuite<'Powerset'>['frame']
  sections: readonly { rows: readonly object[]; mendsTheRest?: true }[]
}

/** The section where a finding is mended: the one with its field, else the one that `mendsTheRest`, else the review. */
export function sectionOf({ frame, sections }: Framed, { field = '' }: Finding): number {
  const own = sections.findIndex(({ rows }) => holdsField(rows as readonly AnyRow[], field))
  if (own >= 0) return own
  const ofTheRest = sections.findIndex(({ mendsTheRest }) => mendsTheRest)
  // The review is a tab of its own, and elsewhere it stands under the last section.
  return ofTheRest >= 0 ? ofTheRest : sections.length - (frame === 'tabs' ? 0 : 1)
}

/** The errors of a form, in the order of the sections where they are mended. */
export const faultsBySection = (suite: Framed, issues: readonly Finding[]) =>
  splitIssuesBySeverity(issues)
    .errors.map(fault => ({ ...fault, step: sectionOf(suite, fault) }))
    .toSorted((one, other) => one.step - other.step)
