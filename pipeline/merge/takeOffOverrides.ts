import { savedTextOf } from '#ui/data/savedText.ts'
import { splitLines } from '#ui/defs/merge/fileLines.ts'
import { listNames, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { isEmptied } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import { restoreLines } from './changedLines.ts'
import type { NamedText, OverriddenText } from './earlierDeploys.ts'
import { followMoves } from './followMoves.ts'
import { inServerFile } from './inServerFile.ts'
import { type ServerFiles, setEarlierText } from './openServerFiles.ts'
import { restoreText } from './overrideText.ts'

/** A block or line that overrides have changed or added, as it was found and as it is without them. */
export interface FoundText {
  note: OverriddenText
  there: string
  own: string
}

export interface TakenOff {
  found: FoundText[]
  /** The blocks and lines without their overrides now. */
  undone: OverriddenText[]
  /** Replaced blocks that nobody overrides any more, but that stay, since somebody has changed them. */
  tuned: OverriddenText[]
}

/** The lines that overrides have added to a string table, by their keys. */
function listAdded(filename: string, { text, before }: OverriddenText): ReadonlyMap<string, string> {
  const known = new Set(splitLines(before))
  const added = splitLines(text).filter(line => !known.has(line))
  return listNames(filename, [added.join('')])
}

/** Removes these lines. Where others have changed the table since, new headers stay. */
function withoutAdded(filename: string, table: string, added: OverriddenText): string {
  const lines = listAdded(filename, added)
  const isAdded = (key: string, line: string) => isSameText(line, lines.get(key) ?? '')
  return restoreLines(table, added) ?? reviseFile(filename, table, (key, line) => (isAdded(key, line) ? '' : line))
}

/**
 * Takes all overrides off the server's files, so that everything else can be deployed as if there were none. `isNeeded`
 * tells whether something is still deployed under the name of a text.
 */
export async function takeOffOverrides(
  files: ServerFiles,
  overridden: readonly OverriddenText[],
  isNeeded: (text: NamedText) => boolean = () => true,
): Promise<TakenOff> {
  const taken: TakenOff = { found: [], undone: [], tuned: [] }

  function undoInFile(place: Place, file: string, changes: readonly OverriddenText[]): string {
    const filename = fileNameOf(place)
    const waiting = new Set(changes)
    let rest = file
    for (const added of changes.filter(({ name }) => name === '')) {
      const lines = listNames(filename, [rest])
      rest = withoutAdded(filename, rest, added)
      for (const [name, text] of listAdded(filename, added)) {
        taken.undone.push({ place, name, text, before: '' })
        const there = lines.get(name)
        if (there === undefined) continue
        const note = { place, name, text, before: isSameText(there, text) ? '' : there }
        taken.found.push({ there, own: note.before, note })
      }
    }
    return reviseFile(filename, rest, (name, there) => {
      // A string table may have a key twice.
      const change = [...waiting].find(other => other.name === name)
      if (!change) return there
      waiting.delete(change)
      const restored = restoreText(filename, there, change)
      const isTaken = !change.isWhole || isSameText(there, change.text) || isNeeded(change)
      if (restored !== there) taken[isTaken ? 'undone' : 'tuned'].push(change)
      const own = isTaken ? restored : there
      taken.found.push({ there, own, note: change })
      return own
    })
  }

  const placed = await followMoves(files, overridden)
  for (const place of new Set(placed.map(text => text.place))) {
    const changes = placed.filter(text => text.place === place)
    const there = savedTextOf(files.present.get(place))
    const rest = inServerFile(place, () => undoInFile(place, there, changes))
    const wasOneByte = changes.some(({ isOneByte }) => isOneByte)
    setEarlierText(files, place, isEmptied(rest) ? '' : rest, wasOneByte)
  }
  return taken
}
