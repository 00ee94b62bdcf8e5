/*
 * Sums up how the second reading of an example's text went: a status, notes in words, and counts
 * of what the reader did not understand. It works from the finished result of readExample and
 * parses nothing itself. The counts come from the extras that a reader may attach to the entry and
 * to its attribMods.
 */
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isDisplayTextKey } from '#ui/records/messageKeys.ts'
import type { ExampleDetails } from './exampleDetails.ts'
import type { ReadExample } from './readExample.ts'

export interface ParserDiagnostics {
  parserStatus: string
  parserTargetName: string
  parserNotes: readonly string[]
  unknownTopLevelCount: number
  unknownFieldCount: number
  unknownBlockCount: number
  attribUnknownFieldCount: number
}

const countOf = (fields: unknown) => Object.keys(fieldsOf(fields)).length

/**
 * A result implies that there was a text, so it is checked first. A text without a result is "Not
 * Parsed", whether the kind has no reader, nothing was found, or the reader threw.
 */
function statusOf(rawText: string, isRead: boolean): string {
  if (isRead) return 'Parsed'
  return rawText ? 'Not Parsed' : 'Raw Source Unavailable'
}

/**
 * The first note is present in each case; the others depend on the example. The source is put in
 * lower case, so a name that ends in ".PFX" gets its note as well.
 */
function notesOf(details: ExampleDetails, { parsed, parserError }: ReadExample): string[] {
  const kind = details.suiteType || 'generic'
  const source = textOf(details.sourceFile || details.sourcePath).toLowerCase()
  const found = parsed
    ? `Deterministic ${kind} parser enrichment succeeded for this view.`
    : `Deterministic ${kind} parser could not extract a focused entry.`
  return [
    details.rawText ? found : 'Raw source text is unavailable for deterministic detail re-parse in this panel.',
    ...(parserError ? [`Parser note: ${parserError}`] : []),
    ...(isDisplayTextKey(details.summary.displayName)
      ? ['DisplayName appears to be a string-table key (PString).']
      : []),
    ...(details.suiteType === 'animation' && source.endsWith('.pfx')
      ? [
          'PFX details are derived from stable file/path and key-line metadata; deep FX graph parsing is intentionally limited.',
        ]
      : []),
  ]
}

/** Returns the result of reading an example's text, and the parts that were not understood. */
export function buildParserDiagnostics(details: ExampleDetails, read: ReadExample): ParserDiagnostics {
  const { attribMods, extras } = fieldsOf(read.parsed)
  const { unknownTopLevelFields, unknownFields, unknownBlocks } = fieldsOf(extras)
  // Anything but a list counts as no mods, which makes their sum 0. Two mods with 1 and 2 unknown
  // fields give 3.
  const mods: readonly unknown[] = Array.isArray(attribMods) ? attribMods : []
  return {
    parserStatus: statusOf(details.rawText, Boolean(read.parsed)),
    parserTargetName: details.parserTarget,
    parserNotes: notesOf(details, read),
    unknownTopLevelCount: countOf(unknownTopLevelFields),
    unknownFieldCount: countOf(unknownFields),
    unknownBlockCount: Array.isArray(unknownBlocks) ? unknownBlocks.length : 0,
    attribUnknownFieldCount: mods.reduce<number>(
      (sum, mod) => sum + countOf(fieldsOf(fieldsOf(mod).extras).unknownFields),
      0,
    ),
  }
}
