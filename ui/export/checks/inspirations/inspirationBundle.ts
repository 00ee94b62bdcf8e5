/*
 * Takes the path of the Power block in an inspiration's .powers file and follows it through the
 * other files: the powerset has to list the power, the category has to list the set, and the .ms
 * file has to exist. Without a .powers file or a Power block there is no path to follow, so either
 * gap ends the check with one error. Otherwise the issues come in the order power, set, category,
 * texts, merge data.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { collectBlockFieldNames, findDefBlock } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Inspiration Structure'
const LINKAGE = 'Inspiration Linkage'
const FIELDS = ['Name', 'DisplayName', 'Type', 'IconName']

/** Checks that a companion file exists and contains the wanted line, which leads to the power. */
function checkCompanion(files: readonly ExportFile[], filename: string, wanted: string, fault: string) {
  const file = files.find(other => other.filename === filename)
  if (!file) return [makeIssue('error', GROUP, `Missing ${filename} fragment export file.`)]
  // An empty `wanted` asks for the file alone. The .ms file is checked that way, and so are the
  // others when the block has no name.
  if (!wanted || file.content.includes(wanted)) return []
  return [makeIssue('error', LINKAGE, fault, { fileName: filename })]
}

function checkPower({ filename: fileName, content }: ExportFile, path: string, body: string): ValidationIssue[] {
  const fields = collectBlockFieldNames(body)
  // What is sound leaves an empty string, which the filter drops. The path needs exactly two parts
  // after Inspirations, so Inspirations.Small.Lucky_Charm fits and Inspirations.Small doesn't. The
  // value of Type is tested only when the field exists; otherwise a missing Type would be reported
  // twice.
  const faults = [
    /^Inspirations(?:\.[^.]+){2}$/.test(path) ? '' : `Power path "${path}" does not follow Inspirations.<Set>.<Name>.`,
    ...FIELDS.map(field => (fields.has(field) ? '' : `Inspiration Power block is missing ${field}.`)),
    fields.has('Type') && !/^[^\S\r\n]*Type\s+kInspiration\s*$/im.test(content)
      ? 'Inspiration Power block must use Type kInspiration.'
      : '',
  ].filter(Boolean)
  return [
    ...faults.map(fault => makeIssue('error', GROUP, fault, { fileName })),
    ...(content.includes('AttribMod')
      ? []
      : [
          makeIssue('warning', GROUP, 'Inspiration has no AttribMod blocks; it will do nothing when used.', {
            fileName,
          }),
        ]),
  ]
}

/** Checks that every file is merged into the game's own instead of replacing it: that has the other inspirations. */
const checkMerging = (files: readonly ExportFile[]) =>
  files
    .filter(({ isFragment, mergeTarget }) => !isFragment || !mergeTarget)
    .map(({ filename: fileName }) =>
      makeIssue('warning', GROUP, `${fileName} is missing fragment merge metadata (isFragment/mergeTarget).`, {
        fileName,
      }),
    )

/** Checks the four fragments of an inspiration: its power, its set, its category and their texts. */
export function validateInspirationBundle(files: readonly ExportFile[]): ValidationIssue[] {
  const powers = files.find(({ filename }) => /^Inspirations_.+\.powers$/i.test(filename))
  if (!powers) return [makeIssue('error', GROUP, 'Missing Inspirations_<Set>.powers fragment export file.')]
  const block = findDefBlock(powers.content, ['Power'])
  if (!block)
    return [makeIssue('error', GROUP, 'Inspiration .powers export has no Power block.', { fileName: powers.filename })]

  const path = block.name
  // Inspirations.Small.Lucky_Charm gives Inspirations.Small, the set that the category has to
  // name.
  const set = path.split('.').slice(0, 2).join('.')
  const [sets, categories] = ['Inspirations.powersets', 'Player_Inspirations.categories'] as const
  return [
    ...checkPower(powers, path, block.body),
    ...checkCompanion(files, sets, path && `Powers ${path}`, `${sets} does not reference ${path}.`),
    ...checkCompanion(files, categories, set && `PowerSets ${set}`, `${categories} does not include PowerSets ${set}.`),
    ...checkCompanion(files, 'Player_Inspirations.ms', '', ''),
    ...checkMerging(files),
  ]
}
