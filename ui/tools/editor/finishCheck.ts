import type { StructuralValidationResult } from '#ui/export/checks/validateExportStructure.ts'
import { CONTENT_KINDS, type ContentKindName, inWords } from '#ui/kit/contentKinds.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import { namedRecord, nameFieldsOf } from '#ui/records/recordNames.ts'

/** What a form knows of its record at any moment. */
export interface RecordChecks {
  editor: readonly Finding[]
  structure: Pick<StructuralValidationResult, 'summary'>
}

interface FinishAnswer {
  /** What keeps the record from being saved. */
  stop?: string
  isUnnamed?: boolean
  warning?: string
}

/** The errors of a form, in the order of the steps on which they are mended. */
export const faultsByStep = (issues: readonly Finding[], stepOf: (finding: Finding) => number) =>
  splitIssuesBySeverity(issues)
    .errors.map(fault => ({ ...fault, step: stepOf(fault) }))
    .toSorted((one, other) => one.step - other.step)

interface NamingRules {
  kind: ContentKindName
  unnamed: string
  needsNoDisplayName?: true
}

/** Whether a record may be kept as far as it has come: it needs a name that it can be found by. */
export function checkBeforeKeeping(
  { kind, unnamed, needsNoDisplayName }: NamingRules,
  record: object,
  issues: readonly Finding[],
): FinishAnswer {
  const { name, displayName } = namedRecord(kind, record)
  if (!name || !(displayName || needsNoDisplayName)) return { stop: unnamed, isUnnamed: true }
  const { internal } = nameFieldsOf(kind)
  const ofName = splitIssuesBySeverity(issues).errors.find(({ field }) => field === internal)
  return ofName ? { stop: ofName.message, isUnnamed: true } : {}
}

/** Whether a record may be saved. The first thing in its way is told, in the order in which one would mend them. */
export function checkBeforeFinish(
  kind: ContentKindName,
  record: object,
  { editor, structure }: RecordChecks,
  unnamed: string,
): FinishAnswer {
  const word = inWords(CONTENT_KINDS[kind].word)
  const { name, displayName } = namedRecord(kind, record)
  if (!name || !displayName) return { stop: unnamed, isUnnamed: true }
  if (splitIssuesBySeverity(editor).hasErrors)
    return { stop: 'Please fix validation errors shown on the review step before saving.' }

  const { errors, warnings } = structure.summary
  if (errors[0]) return { stop: errors[0].message || `Structural validation failed for ${word} export.` }
  if (warnings.length === 0) return {}
  return { warning: `${capitalized(word)} export has ${warnings.length} structural warning(s).` }
}
