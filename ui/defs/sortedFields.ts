import { collator } from '#ui/records/collation.ts'
import { type LineForm, writeLine } from './blockRows.ts'
import { formatUnknownFieldValue } from './defText.ts'

/** These keys belong to a powerset's entry for a power. A power or powerset that carries them along never writes them. */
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

export const sortKeys = (keys: readonly string[]): string[] => keys.toSorted(collator.compare)

/** Writes back, sorted by key, the fields that a record carries along without explaining them. */
export function writeSortedFields(
  fields: CarriedFields | null | undefined,
  form: LineForm,
  isWrittenElsewhere: (key: string) => boolean = () => false,
): string {
  let lines = ''
  for (const key of sortKeys(Object.keys(fields ?? {}))) {
    const text = isWrittenElsewhere(key) ? undefined : formatUnknownFieldValue(fields?.[key])
    if (text !== undefined) lines += writeLine(key, text, form)
  }
  return lines
}
