/*
 * Names the files that an incarnate power is exported to, and checks what was written to them. The
 * check starts from the output: it finds the .powers file and its Power block, then judges path,
 * body and category by what that block says. The edited record is consulted only for its selected
 * slot and for whether it has effects. If the file or the block is missing, one error ends the
 * check, since the later steps would have nothing to read.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { isIncarnatePowerPath } from '#ui/records/incarnates/incarnatePath.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { plainName } from '#ui/records/nameInFiles.ts'
import { toDefSafeName } from '../defNames.ts'
import { collectBlockFieldNames, findDefBlock } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const STRUCTURE = 'Incarnate Structure'
const NAMING = 'Incarnate Naming'
const COMPANIONS = 'Incarnate Companions'
const COMMON_FIELDS = ['Name', 'DisplayName', 'Type', 'Target', 'Accuracy', 'RechargeTime']
const CATEGORIES = 'Incarnate.categories'

type Power = Loose<IncarnatePower>

/**
 * The path decides before the selected slot does: "Incarnate.Alpha.Ion" gives Alpha, and so
 * Incarnate_Alpha.powers, even if slotKey is "Judgement". The key is used when the path yields no
 * second part.
 */
const slotOf = ({ powerPath, slotKey }: Power) =>
  plainName(textOf(powerPath).trim().split('.')[1]) || toDefSafeName(slotKey, 'Custom')

/** The files that make a power of a slot known to the server. */
export const listIncarnateFiles = (power: Power): string[] => [
  `Incarnate_${slotOf(power)}.powers`,
  'Incarnate.powersets',
  CATEGORIES,
]

function checkPath(path: string, slotKey: string, fileName: string): ValidationIssue[] {
  // Stays undefined for a path without dots. The slots are then not compared, so that only the
  // error about the pattern appears.
  const slot = path.split('.')[1]
  return [
    ...(isIncarnatePowerPath(path)
      ? []
      : [
          makeIssue('error', NAMING, `Incarnate power path "${path}" does not match Incarnate.<Slot>.<Name> pattern.`, {
            fileName,
          }),
        ]),
    ...(slot && slotKey && slot !== slotKey
      ? [
          makeIssue('warning', NAMING, `Power path slot "${slot}" does not match selected slot "${slotKey}".`, {
            fileName,
          }),
        ]
      : []),
  ]
}

function checkBody(body: string, power: Power, fileName: string): ValidationIssue[] {
  const fields = collectBlockFieldNames(body)
  // The word has to fill its line, in any letter case. A longer word that begins with AttribMod
  // doesn't count.
  const hasMods = /^[^\S\r\n]*AttribMod\s*$/im.test(body)
  // A record with effects whose text has none gets both the warning and the error: the first
  // describes the file, the second says that something was lost.
  return [
    ...COMMON_FIELDS.filter(field => !fields.has(field)).map(field =>
      makeIssue('warning', STRUCTURE, `Incarnate power is missing common field "${field}".`, { fileName, field }),
    ),
    ...(hasMods
      ? []
      : [makeIssue('warning', STRUCTURE, 'Generated Incarnate power has no AttribMod blocks.', { fileName })]),
    ...(!hasMods && listOf(power.attribMods).length > 0
      ? [
          makeIssue('error', STRUCTURE, 'Editor has AttribMod entries, but exported file did not include them.', {
            fileName,
          }),
        ]
      : []),
  ]
}

/** Warns when the category file doesn't list the power's slot: an export can't add one to the game's own six. */
function checkCategory(files: readonly ExportFile[], path: string): ValidationIssue[] {
  // For example "Incarnate.Omega.Ion" becomes "Incarnate.Omega".
  const set = path.split('.').slice(0, 2).join('.')
  const categories = files.find(({ filename }) => filename === CATEGORIES)?.content ?? ''
  // Compares whole words, so a longer name that merely begins with the set is no match. Without a
  // category file there are no words to match, and the warning appears.
  if (categories.split(/\s+/).includes(set)) return []
  const message = `${CATEGORIES} lists the six standard slots only. Add "PowerSets ${set}" to your server's file by hand.`
  return [makeIssue('warning', COMPANIONS, message, { fileName: CATEGORIES })]
}

export function validateIncarnateBundle(power: Power, files: readonly ExportFile[]): ValidationIssue[] {
  const file = files.find(({ filename }) => filename.endsWith('.powers'))
  if (!file) return [makeIssue('error', STRUCTURE, 'Missing .powers export file for Incarnate power.')]

  const { filename: fileName, content } = file
  const block = findDefBlock(content, ['Power'])
  if (!block) return [makeIssue('error', STRUCTURE, 'Incarnate export has no Power block.', { fileName })]

  return [
    ...checkPath(block.name, textOf(power.slotKey).trim(), fileName),
    ...checkBody(block.body, power, fileName),
    ...checkCategory(files, block.name),
    makeIssue(
      'info',
      COMPANIONS,
      'Incarnate exporter emits .powers, .powersets, and .categories for the usual slot route. New slot families and edits of the incarnate.def tables need a run of the readiness harness of their own.',
      { fileName },
    ),
  ]
}
