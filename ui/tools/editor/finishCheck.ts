import type { StructuralValidationResult } from '#ui/export/checks/validateExportStructure.ts'
import { CONTENT_KINDS, type ContentKindName, inWords } from '#ui/kit/contentKinds.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { nameFieldsOf } from '#ui/records/recordNames.ts'
import type { EditorSuite } from './editorSuite.ts'

/** What the checks have found in the record of a form. */
export interface RecordChecks {
  editor: readonly Finding[]
  structure: Pick<StructuralValidationResult, 'summary'>
}

interface FinishAnswer {
  /** The message that says why the record can't be saved. */
  stop?: string
  /** The finding behind `stop`, with the field where it is mended. */
  fault?: Finding
  warning?: string
}

interface NamingRules {
  kind: ContentKindName
  unnamed: string
  needsNoDisplayName?: true
}

/** Returns an error for each name that the record still needs before it can be stored. */
export function findMissingNames({ kind, unnamed, needsNoDisplayName }: NamingRules, record: object): Finding[] {
  const { internal, shown } = nameFieldsOf(kind)
  const fields = fieldsOf(record)
  return [shown, internal]
    .filter(field => !fields[field] && !(field === shown && needsNoDisplayName))
    .map(field => ({ severity: 'error', field, message: unnamed }))
}

/** Checks whether an incomplete record may be saved: it only needs valid names, so that it can be found again. */
export function checkUnfinished(suite: NamingRules, record: object, issues: readonly Finding[]): FinishAnswer {
  const { internal } = nameFieldsOf(suite.kind)
  const [fault = splitIssuesBySeverity(issues).errors.find(({ field }) => field === internal)] = findMissingNames(
    suite,
    record,
  )
  return fault ? { stop: fault.message, fault } : {}
}

/** Checks whether a record may be saved. Returns only the first error, in the order in which one would mend them. */
export function checkFinished(
  suite: NamingRules & Pick<EditorSuite<'Powerset'>, 'frame'>,
  record: object,
  { editor, structure }: RecordChecks,
): FinishAnswer {
  const [missing] = findMissingNames(suite, record)
  if (missing) return { stop: missing.message, fault: missing }
  const [fault] = splitIssuesBySeverity(editor).errors
  if (fault && suite.frame !== 'steps') return { stop: fault.message, fault }
  if (fault) return { stop: 'Please fix validation errors shown on the review step before saving.', fault }

  const word = inWords(CONTENT_KINDS[suite.kind].word)
  const { errors, warnings } = structure.summary
  if (errors[0])
    return { stop: errors[0].message || `Structural validation failed for ${word} export.`, fault: errors[0] }
  if (warnings.length === 0) return {}
  return { warning: `${capitalized(word)} export has ${warnings.length} structural warning(s).` }
}
