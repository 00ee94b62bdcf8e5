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
import { definitionKey } from './findDefined.ts'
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

type Encoding = Pick<OverriddenText, 'isOneByte'>

interface Circumstances {
  /** The overrides of the folder that is deployed now. */
  exported: readonly Override[]
  /** Whether that folder has overridden something in another way earlier. */
  isDropped: (text: NamedText) => boolean
  /** Whether its exports bring what is overridden. */
  isBrought: (text: NamedText) => boolean
  found: readonly FoundText[]
}

/** Adds lines to a string table that lacks them. */
function addLines(filename: string, table: string, lines: readonly Override[]): string {
  const added = lines.map(({ text }) => closeLine(text)).join('')
  return lines.length > 0 ? mergeIntoFile(filename, table, `${GENERATED_HEADER}[en-us]\n${added}`) : table
}

/**
 * Puts overrides on the server's files as they are without them. Of two for the same field, the later one wins. What
 * other folders override is as it was found, unless the text below it has changed: somebody may have written there since.
 */
export function putOnOverrides(
  overrides: readonly Override[],
  contentOf: (place: Place) => Uint8Array | undefined,
  { exported, isDropped, isBrought, found }: Circumstances,
): PutOn {
  const put: PutOn = { files: new Map(), overridden: [], missing: [] }
  const findNoted = (place: Place, name: string) =>
    found.filter(({ note }) => note.name === name && note.place === place)

  const ownKeys = exported.map(({ place, name }) => definitionKey(place, name))
  const listOwn = (place: Place, name: string) => {
    const key = definitionKey(place, name)
    return exported.filter((_, index) => ownKeys[index] === key)
  }

  /** Returns the new text of a block or line, and notes what has changed it. */
  function overrideOne({ place, name, text: before }: NamedText, changes: readonly Override[], encoding: Encoding) {
    const [own, noted] = [listOwn(place, name), findNoted(place, name)]
    // The server had it, but never with an override.
    if (noted.length === 0 && own.length === 0 && !changes.some(isBrought)) return before
    const same = changes.some(isDropped) ? undefined : noted.find(one => one.own === before)
    const [start, applied] = same ? [same.there, own] : [before, changes]
    const text = applied.reduce((now, one) => overrideText(fileNameOf(place), now, one), start)
    const isWhole = changes.some(({ madeFrom }) => madeFrom === undefined)
    if (text === same?.there) put.overridden.push(same.note)
    else if (text !== before) put.overridden.push({ place, name, text, before, isWhole, ...encoding })
    return text
  }

  function overrideInFile(place: Place, file: string, encoding: Encoding): string {
    const filename = fileNameOf(place)
    const inFile = overrides.filter(one => one.place === place)
    const present = new Set<string>()
    const revised = reviseFile(filename, file, (name, text) => {
      present.add(name)
      const changes = inFile.filter(one => one.name === name)
      return changes.length > 0 ? overrideOne({ place, name, text }, changes, encoding) : text
    })
    const missing = inFile.filter(({ name }) => !present.has(name))
    if (!isStringTable(filename)) put.missing.push(...missing)
    const added = missing.filter(
      one => listOwn(place, one.name).length > 0 || findNoted(place, one.name).some(({ own }) => own === ''),
    )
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
