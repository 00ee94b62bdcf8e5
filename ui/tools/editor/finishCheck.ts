import type { StructuralValidationResult } from '#ui/export/checks/validateExportStructure.ts'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'

/** What a suite says when its record is not ready. */
export interface FinishWords {
  unnamed: string
  /** What is exported, in the middle of a sentence: "temporary power". */
  kind: string
}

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

/** Whether a record may be saved. The first thing in its way is told, in the order in which one would mend them. */
export function checkBeforeFinish(
  record: object,
  { editor, structure }: RecordChecks,
  { unnamed, kind }: FinishWords,
): FinishAnswer {
  const { name, displayName } = fieldsOf(record)
  if (!name || !displayName) return { stop: unnamed, isUnnamed: true }
  if (splitIssuesBySeverity(editor).hasErrors)
    return { stop: 'Please fix validation errors shown on the review step before saving.' }

  const { errors, warnings } = structure.summary
  if (errors[0]) return { stop: errors[0].message || `Structural validation failed for ${kind} export.` }
  if (warnings.length === 0) return {}
  const subject = kind.charAt(0).toUpperCase() + kind.slice(1)
  return { warning: `${subject} export has ${warnings.length} structural warning(s).` }
}
