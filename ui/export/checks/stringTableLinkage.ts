import { collectPStringKeys } from '#ui/defs/messages/messageStore.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { collectMessageStoreKeys, listMessageStoreKeys } from './defProbes.ts'
import { makeIssue, type ValidationIssue } from './validationIssue.ts'

const GROUP = 'String Table Linkage'

const DISPLAY_LINE =
  /^[^\S\r\n]*(DisplayName|DisplayShortHelp|DisplayHelp|DisplayTargetShortHelp|DisplayTargetHelp|DisplayVictimHit|DisplayAttackerHit)[^\S\n]+"?(P\d{6,})\b/gim

const isStringTable = ({ filename }: ExportFile) => filename.endsWith('.ms')

function countKeys(tables: readonly ExportFile[]): Map<string, number> {
  const counts = new Map<string, number>()
  for (const key of tables.flatMap(({ content }) => listMessageStoreKeys(content)))
    counts.set(key, (counts.get(key) ?? 0) + 1)
  return counts
}

/**
 * Whether every stock message key that the files refer to has a text: in a string table of the same export, or in the
 * game's own where a file says so.
 */
export function validateStringTableLinkage(files: readonly ExportFile[]): ValidationIssue[] {
  const defined = countKeys(files.filter(isStringTable))
  const inherited = new Set(files.flatMap(({ inheritedPStrings }) => inheritedPStrings ?? []))
  const isUnresolved = (key: string) => !defined.has(key) && !inherited.has(key)
  const others = files.filter(file => !isStringTable(file))

  return [
    ...[...collectPStringKeys(others.map(({ content }) => content))]
      .filter(isUnresolved)
      .map(key => makeIssue('error', GROUP, `Referenced PString "${key}" does not exist in exported .ms files.`)),
    ...[...defined]
      .filter(([, count]) => count > 1)
      .map(([key, count]) =>
        makeIssue('warning', GROUP, `PString key "${key}" is duplicated ${count} times in exported .ms files.`),
      ),
    ...others.flatMap(({ filename, content }) =>
      Array.from(content.matchAll(DISPLAY_LINE), ([, field = '', key = '']) => ({ field, key }))
        .filter(({ key }) => isUnresolved(key))
        .map(({ field, key }) =>
          makeIssue('error', GROUP, `Display field ${field} references unresolved PString "${key}".`, {
            fileName: filename,
          }),
        ),
    ),
  ]
}

/**
 * Warns of the keys that a string table should have and lacks. Imported files have keys of their own, so only a key
 * that one of the files refers to is missed.
 */
export function checkExpectedTexts(
  name: string,
  { filename: fileName, content }: ExportFile,
  expected: readonly string[],
  files: readonly ExportFile[],
): ValidationIssue[] {
  const keys = collectMessageStoreKeys(content)
  const others = files.filter(file => !isStringTable(file))
  return expected
    .filter(key => !keys.has(key) && others.some(file => file.content.includes(key)))
    .map(key => makeIssue('warning', GROUP, `${name} is missing expected key ${key}.`, { fileName }))
}
