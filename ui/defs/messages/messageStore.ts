import { collator } from '#ui/records/collation.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { GENERATED_HEADER, oneLine, quoteDefString } from '../text/defText.ts'

/** Every stock message key in a value: in its text, or anywhere inside a list or a record. */
export function collectPStringKeys(value: unknown): Set<string> {
  if (typeof value === 'string') return new Set(value.match(/\bP\d{6,}\b/g))
  const parts = typeof value === 'object' && value !== null ? Object.values(value) : []
  return new Set(parts.flatMap(part => [...collectPStringKeys(part)]))
}

/**
 * Marks the stock message keys that a file has from its imported record, since the game has their texts. Keys that the
 * user typed aren't marked, so that checks still look for their texts.
 */
export function withKnownKeys(file: ExportFile, ...sources: readonly unknown[]): ExportFile {
  const known = collectPStringKeys(sources)
  const keys = known.size === 0 ? [] : [...collectPStringKeys(file.content)].filter(key => known.has(key))
  return keys.length === 0 ? file : { ...file, inheritedPStrings: keys }
}

/** The text of a string table: one line for each key, in key order. */
export function serializeMessageStore(
  texts: ReadonlyMap<string, string>,
  leadingText = '',
  header = GENERATED_HEADER,
): string {
  const lines = [...texts]
    .toSorted(([one], [other]) => collator.compare(one, other))
    .map(([key, text]) => `${oneLine(key)} ${quoteDefString(text)}\n`)
  return `${leadingText}${header}\n[en-us]\n${lines.join('')}`
}
