/*
 * Matches the companion files that an export is expected to have against the files it really
 * holds, and gives each one a row for a report. `listFileStatuses` decides which names were
 * generated and which are extra, then passes each row to `statusOf`, which adds the issues filed
 * under that name and derives status, label, subfolder and notes. Names are compared exactly, so a
 * difference in letter case makes one file both missing and extra.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { extensionOf } from '#ui/records/extensionOf.ts'
import type { ExpectedCompanionFile } from '../checks/expectedCompanionFile.ts'
import { summarizeIssues, type ValidationIssue } from '../checks/validationIssue.ts'

/** One file of an export: whether it was generated, and whether something is wrong with it. */
export interface ReportFileStatus {
  fileName: string
  contentType: string
  exportSubfolder: string
  required: boolean
  generated: boolean
  missing: boolean
  /** Generated, but with an error or a warning. */
  partial: boolean
  /**
   * `partial` takes precedence over both generated states, so an extra file with a warning is
   * `partial` and only its notes still tell that nobody expected it.
   */
  status: 'missing' | 'recommended-missing' | 'partial' | 'generated' | 'generated-extra'
  notes: readonly string[]
}

export const FILE_CONTENT_TYPE_LABELS: ReadonlyMap<string, string> = new Map([
  ['.powers', 'Power Definitions'],
  ['.powersets', 'Powerset Definitions'],
  ['.categories', 'Category Definitions'],
  ['.def', 'Definition File'],
  ['.nd', 'NPC Definition'],
  ['.npc', 'NPC Definition'],
  ['.ms', 'String Table'],
  ['.recipe', 'Recipe Fragment'],
  ['.pfx', 'Animation FX'],
])

const SUBFOLDERS: ReadonlyMap<string, string> = new Map([
  ['.powersets', 'Powersets'],
  ['.powers', 'Powers'],
  ['.categories', 'Categories'],
  ['.ms', 'Strings'],
  ['.nd', 'NPCs'],
  ['.npc', 'NPCs'],
  ['.def', 'Archetypes'],
])

/** The subfolders of types whose files lie elsewhere than those of other types. */
const OWN_SUBFOLDERS: ReadonlyMap<string, string> = new Map([
  ['incarnatepower.powers', 'Incarnates'],
  ['npc.def', 'NPCs'],
])

export function exportSubfolderOf(fileName: string, entityType: string): string {
  const extension = extensionOf(fileName)
  // The type together with the extension is tried first: `npc` with `.def` gives NPCs, while
  // `.def` of other types gives Archetypes. Only the type is lowered here.
  return OWN_SUBFOLDERS.get(entityType.toLowerCase() + extension) ?? SUBFOLDERS.get(extension) ?? 'Misc'
}

const MISSING_NOTES = {
  required: 'Required companion file is missing.',
  recommended: 'Recommended companion file has not been generated.',
}

const EXPECTED_NOTES = {
  errors: 'Generated, but contains critical structural issues.',
  warnings: 'Generated with structural warnings.',
}

const EXTRA_NOTES = { errors: 'Contains critical structural issues.', warnings: 'Contains structural warnings.' }

type Issues = readonly ValidationIssue[]

function statusOf(
  { fileName, generated, expected }: { fileName: string; generated: boolean; expected?: ExpectedCompanionFile },
  entityType: string,
  issues: Issues,
): ReportFileStatus {
  const { hasErrors, hasWarnings } = summarizeIssues(issues.filter(issue => issue.fileName === fileName))
  const required = expected?.required ?? false
  // Issues of a file that was not generated don't count here, so such a file keeps one of the two
  // missing states.
  const partial = generated && (hasErrors || hasWarnings)
  const words = expected ? EXPECTED_NOTES : EXTRA_NOTES
  // An empty string means that a note doesn't apply. The filter at the end drops those, and the
  // set drops a note that repeats another. Errors win over warnings, so a file with both gets only
  // the note about errors.
  const notes = [
    expected ? expected.notes : 'Additional generated file.',
    generated ? '' : MISSING_NOTES[required ? 'required' : 'recommended'],
    partial ? words[hasErrors ? 'errors' : 'warnings'] : '',
  ]
  const whenMissing = required ? 'missing' : 'recommended-missing'
  const whenGenerated = expected ? 'generated' : 'generated-extra'
  return {
    fileName,
    contentType: FILE_CONTENT_TYPE_LABELS.get(extensionOf(fileName)) ?? 'Reference Asset',
    exportSubfolder: exportSubfolderOf(fileName, entityType),
    required,
    generated,
    missing: !generated,
    partial,
    status: partial ? 'partial' : generated ? whenGenerated : whenMissing,
    notes: [...new Set(notes.filter(Boolean))],
  }
}

/** The expected files in their order, then those that nobody expected. */
export function listFileStatuses(
  entityType: string,
  expected: readonly ExpectedCompanionFile[],
  files: readonly ExportFile[],
  issues: Issues,
): ReportFileStatus[] {
  const names = files.map(({ filename }) => filename)
  // With `a` and `b` expected and `b` and `c` in the export, the rows are `a` missing, `b`
  // generated and `c` extra.
  const extra = names.filter(name => !expected.some(({ filename }) => filename === name))
  return [
    ...expected.map(file => ({ fileName: file.filename, generated: names.includes(file.filename), expected: file })),
    ...extra.map(fileName => ({ fileName, generated: true })),
  ].map(file => statusOf(file, entityType, issues))
}
