import type { ExportFile } from '#ui/records/exportFile.ts'
import { type ImportedText, importedTextOf, isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, listOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { nameInFiles, withImportedName } from '#ui/records/nameInFiles.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { sameMessages } from '../imported/ownMessages.ts'
import { writeIntoBlock } from '../imported/writeIntoText.ts'
import { collectPStringKeys } from '../messages/messageStore.ts'
import { chooseMessageKey, reusableMessageKey } from '../messages/storedMessageKey.ts'
import { type BlockRow, pathWhenSet, writeLine, writeRows } from '../text/blockRows.ts'
import { categoryNameKey } from '../text/categoryKey.ts'
import { GENERATED_HEADER, oneLine, quoteDefString } from '../text/defText.ts'
import { POWERSET_ENTRY_KEYS, writeSortedFields } from '../text/sortedFields.ts'
import { linesOfSet } from './powersetMessages.ts'
import { powersOf } from './powersOf.ts'
import { rememberByPower } from './rememberByPower.ts'
import { writePower } from './writePower.ts'

interface SetSource {
  powerset: Loose<Powerset>
  category: string
  setName: string
}

interface EntrySource {
  power: Loose<Power>
  path: string
}

const messageKey = (
  { powerset, category, setName }: SetSource,
  field: 'displayName' | 'displayShortHelp' | 'displayHelp',
  kind: string,
) => quoteDefString(chooseMessageKey(powerset, field, category, setName, kind))

/** Writes the key of a help text. An imported set without such a text gets no line. */
const helpKey = (field: 'displayShortHelp' | 'displayHelp', kind: string) => (set: SetSource) => {
  const { powerset } = set
  const text = powerset[`${field}Raw`] || powerset[`${field}Key`] || (field === 'displayHelp' && powerset.description)
  return text || !isImported(powerset) ? messageKey(set, field, kind) : undefined
}

const iconOf = ({ powerset, setName }: SetSource) =>
  pathWhenSet(powerset.icon || powerset.iconName || (isImported(powerset) ? '' : `${setName}_set.ico`))

const SET_ROWS: readonly BlockRow<SetSource>[] = [
  ['Name', ({ setName }) => quoteDefString(setName)],
  ['DisplayName', set => messageKey(set, 'displayName', 'Name')],
  ['DisplayShortHelp', helpKey('displayShortHelp', 'ShortHelp')],
  ['DisplayHelp', helpKey('displayHelp', 'Help')],
  ['CostumeKeys', ({ powerset }) => powerset.costumeKeys?.trim() || undefined],
  ['CostumeParts', ({ powerset }) => powerset.costumeParts?.trim() || undefined],
  ['IconName', iconOf],
]

const ENTRY_ROWS: readonly BlockRow<EntrySource>[] = [
  ['Powers', ({ path }) => path],
  ['Available', ({ power }) => String(toNumberOr(power.unlockLevel ?? power.available ?? power.level, 0))],
  ['AIMaxLevel', ({ power }) => String(toNumberOr(power.aiMaxLevel, 0))],
  ['AIMinRankCon', ({ power }) => String(toNumberOr(power.aiMinRankCon, -9999))],
  ['AIMaxRankCon', ({ power }) => String(toNumberOr(power.aiMaxRankCon, 9999))],
  ['MinDifficulty', ({ power }) => String(toNumberOr(power.minDifficulty, 2))],
  ['MaxDifficulty', ({ power }) => String(toNumberOr(power.maxDifficulty, 9999))],
]

/** `Power` is one of them, because a `Power` block inside a set is read as a field of that name. */
const KEYS_OF_ROWS: ReadonlySet<string> = new Set([...SET_ROWS.map(([key]) => key), ...POWERSET_ENTRY_KEYS, 'Power'])

/** Writes the lines of a set about one of its powers. */
const setEntry = rememberByPower((category, setName, power) => {
  const path = `${category}.${setName}.${nameInFiles(power)}`
  return writeRows(ENTRY_ROWS, { power, path }, { keyWidth: 14 })
})

function writeNewBlock(category: string, powerset: Loose<Powerset>): string {
  const setName = nameInFiles(powerset)
  const path = `${category}.${setName}`
  const entries = powersOf(powerset).map(power => setEntry(category, setName, power))
  return [
    `PowerSet ${oneLine(path)}\n{\n`,
    writeRows(SET_ROWS, { powerset, category, setName }, { keyWidth: 16 }),
    '\n',
    ...entries.map(entry => `${entry}\n`),
    writeSortedFields(powerset.extras?.unknownTopLevelFields, { keyWidth: 16 }, key => KEYS_OF_ROWS.has(key)),
    '}\n\n',
  ].join('')
}

/** The set as it was imported, in which the powers have their imported names. */
function setAsImported(importedText: ImportedText): object {
  const { powers }: Loose<Powerset> = importedText.reading
  return { ...importedText.reading, powers: listOf(powers).map(withImportedName), importedText }
}

/** Writes the block of a set. An imported one keeps its text, except for what has changed. */
function writeSetBlock(category: string, powerset: Loose<Powerset>): string {
  const block = writeNewBlock(category, powerset)
  const imported = importedTextOf(fieldsOf(powerset))
  if (!imported) return block
  const before = setAsImported(imported)
  const [first = category] = textOf(fieldsOf(before).powersetPath).split('.')
  const textsBefore = new Map(linesOfSet(first, before))
  const textsNow = new Map(linesOfSet(category, powerset))
  const isSameText = sameMessages(textsBefore, textsNow, imported.text)
  return writeIntoBlock(imported.text, writeNewBlock(first, before), block, ['powerset'], isSameText) ?? block
}

/** Lists the stock message keys that a file uses, since their texts are in the game's own string tables. */
function fileWithStockKeys(filename: string, content: string): ExportFile {
  const keys = collectPStringKeys(content)
  return keys.size === 0 ? { filename, content } : { filename, content, inheritedPStrings: [...keys] }
}

/** The `.powers` file of one powerset: the blocks of all its powers. */
export function serializePowersFile(category: string, powerset: Loose<Powerset>): ExportFile {
  const setName = nameInFiles(powerset)
  const blocks = powersOf(powerset).map(power => writePower(category, setName, power))
  // Joined in one step, because adding them one by one would copy a large set's long text each time.
  return fileWithStockKeys(`${category}_${setName}.powers`, [GENERATED_HEADER, '\n', ...blocks].join(''))
}

/** The `.powersets` file of a category. */
export function serializePowersetsFile(category: string, powersets: readonly Loose<Powerset>[]): ExportFile {
  const head = `${GENERATED_HEADER}// NAME: ${oneLine(category)}\n// DISPLAYNAME: \n\n`
  const blocks = powersets.map(powerset => writeSetBlock(category, powerset))
  return fileWithStockKeys(`${category}.powersets`, head + blocks.join(''))
}

/** The `.categories` file that lists the powersets of a category. */
export function serializeCategoriesFile(category: string, powersets: readonly Loose<Powerset>[]): ExportFile {
  const [first] = powersets
  const key = (first && reusableMessageKey(first, 'categoryDisplayName')) || categoryNameKey(category)
  const sets = powersets.map(powerset =>
    writeLine('PowerSets', `${category}.${nameInFiles(powerset)}`, { keyWidth: 0 }),
  )
  const lines = [writeLine('DisplayName', quoteDefString(key), { keyWidth: 0 }), ...sets].join('')
  const content = `${GENERATED_HEADER}\nPowerCategory ${oneLine(category)}\n{\n${lines}}\n\n`
  return fileWithStockKeys(`Player_${category}.categories`, content)
}
