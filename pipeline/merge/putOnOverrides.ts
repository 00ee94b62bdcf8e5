import { readSavedText } from '#ui/data/savedText.ts'
import { closeLine } from '#ui/defs/merge/fileLines.ts'
import { reviseFile } from '#ui/defs/merge/fileParts.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { GENERATED_HEADER } from '#ui/defs/text/defText.ts'
import { type Place, fileNameOf } from '../places.ts'
import { findChangedLines } from './changedLines.ts'
import type { NamedText, Override, OverriddenText } from './earlierDeploys.ts'
import { isOneByte } from './encodeAsBefore.ts'
import { inServerFile } from './inServerFile.ts'
import { overrideText } from './overrideText.ts'
import type { FoundText } from './takeOffOverrides.ts'

interface PutOn {
  /** The changed files. */
  files: Map<Place, Uint8Array>
  overridden: OverriddenText[]
  /** The overrides whose blocks the server lacks. */
  missing: Override[]
}

interface Circumstances {
  /** Whether the folder that is deployed now exports an override of that name, or has just given one up. */
  isOwn: (text: NamedText) => boolean
  /** Whether the exports bring what is overridden. */
  isBrought: (text: NamedText) => boolean
  found: readonly FoundText[]
}

/** Adds lines to a string table that lacks them. */
function addLines(filename: string, table: string, lines: readonly Override[]): string {
  const added = lines.map(({ text }) => closeLine(text)).join('')
  return lines.length > 0 ? mergeIntoFile(filename, table, `${GENERATED_HEADER}[en-us]\n${added}`) : table
}

/**
 * Puts overrides on the server's files as they are without them. Of two for the same field, the later one wins. What only
 * other folders override is as it was found, unless the text below it has changed: somebody may have written there since.
 */
export function putOnOverrides(
  overrides: readonly Override[],
  contentOf: (place: Place) => Uint8Array | undefined,
  { isOwn, isBrought, found }: Circumstances,
): PutOn {
  const put: PutOn = { files: new Map(), overridden: [], missing: [] }
  const findNoted = (place: Place, name: string) =>
    found.filter(({ note }) => note.name === name && note.place === place)

  function overrideInFile(place: Place, file: string, encoding: { isOneByte?: true }): string {
    const filename = fileNameOf(place)
    const inFile = overrides.filter(one => one.place === place)
    const present = new Set<string>()
    const revised = reviseFile(filename, file, (name, before) => {
      present.add(name)
      const changes = inFile.filter(one => one.name === name)
      if (changes.length === 0) return before
      if (!changes.some(isOwn)) {
        const noted = findNoted(place, name)
        const same = noted.find(({ own }) => own === before)
        if (same) put.overridden.push(same.note)
        if (same) return same.there
        // The server had it, but never with an override.
        if (noted.length === 0 && !changes.some(isBrought)) return before
      }
      const text = changes.reduce((now, one) => overrideText(filename, now, one), before)
      const isWhole = changes.some(({ madeFrom }) => madeFrom === undefined)
      if (text !== before) put.overridden.push({ place, name, text, before, isWhole, ...encoding })
      return text
    })
    const missing = inFile.filter(({ name }) => !present.has(name))
    if (!isStringTable(filename)) put.missing.push(...missing)
    const added = missing.filter(one => isOwn(one) || findNoted(place, one.name).some(({ own }) => own === ''))
    const extended = isStringTable(filename) ? addLines(filename, revised, added) : revised
    if (extended !== revised)
      put.overridden.push({ place, name: '', ...findChangedLines(revised, extended), ...encoding })
    return extended
  }

  function overrideFile(place: Place): void {
    const content = contentOf(place) ?? new Uint8Array()
    const { text, encode } = readSavedText(content)
    const overridden = overrideInFile(place, text, isOneByte(content) ? { isOneByte: true } : {})
    if (overridden !== text) put.files.set(place, encode(overridden))
  }
  for (const place of new Set(overrides.map(one => one.place))) inServerFile(place, () => overrideFile(place))
  return put
}
