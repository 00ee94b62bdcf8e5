import { collator } from '#ui/records/collation.ts'
import { type LineForm, writeLine } from './blockRows.ts'
import { formatUnknownFieldValue, quoteDefPath } from './defText.ts'

/**
 * The keys of a powerset's entry for a power. They are never written for the power or the powerset itself, even if an
 * import has left them in its record.
 */
export const POWERSET_ENTRY_KEYS: readonly string[] = [
  'Powers',
  'Available',
  'AIMaxLevel',
  'AIMinRankCon',
  'AIMaxRankCon',
  'MinDifficulty',
  'MaxDifficulty',
]

export type CarriedFields = Readonly<Record<string, unknown>>

/** Combines two sets of fields. Those of `above` win, unless they are null, which counts as missing. */
export function overlayFields(
  below: CarriedFields | null | undefined,
  above: CarriedFields | null | undefined,
): CarriedFields {
  if (!below || Object.keys(below).length === 0) return above ?? {}
  const present = Object.entries(above ?? {}).filter(([, value]) => value != null)
  return { ...below, ...Object.fromEntries(present) }
}

const sortedBefore = new Map<string, readonly string[]>()

/**
 * Sorts keys into the order in which they are written. Blocks repeat the same few lists and collation is slow, so
 * results are remembered.
 */
export function sortKeys(keys: readonly string[]): readonly string[] {
  const list = keys.join('\0')
  const known = sortedBefore.get(list)
  if (known) return known
  if (sortedBefore.size >= 1000) sortedBefore.clear()
  const sorted = keys.toSorted(collator.compare)
  sortedBefore.set(list, sorted)
  return sorted
}

/** Joins the values of several `Suppress` lines in a record. No other key repeats in a modifier. */
export const SUPPRESS_JOINT = ' | '

/** Names and texts for players, which need quotes if they have blanks. Conditions and lists never have quotes. */
const TEXT_KEYS: ReadonlySet<string> = new Set([
  'Name',
  'Table',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'DisplayTargetShortHelp',
  'DisplayTargetHelp',
  'DisplayAttackerHit',
  'DisplayVictimHit',
])

/** The texts to write after the key of a field that a record keeps from an import, one for each line. */
export function carriedTexts(key: string, value: unknown): readonly string[] {
  const text = formatUnknownFieldValue(value)
  if (text === undefined) return []
  if (key === 'Suppress') return text.split(SUPPRESS_JOINT)
  // Without quotes, the game would read only the first word, or take a brace or comment for a real one.
  const needsQuotes = (TEXT_KEYS.has(key) && /[\s,]/.test(text)) || /[{}]|\/\//.test(text)
  return [needsQuotes && !text.startsWith('"') ? quoteDefPath(text) : text]
}

/** Writes the imported fields that a record keeps although Tessmark doesn't know them, sorted by key. */
export function writeSortedFields(
  fields: CarriedFields | null | undefined,
  form: LineForm,
  isWrittenElsewhere: (key: string) => boolean = () => false,
): string {
  let lines = ''
  for (const key of sortKeys(Object.keys(fields ?? {}))) {
    if (isWrittenElsewhere(key)) continue
    for (const text of carriedTexts(key, fields?.[key])) lines += writeLine(key, text, form)
  }
  return lines
}
