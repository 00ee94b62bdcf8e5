import { readSavedText } from '#ui/data/savedText.ts'
import { isIncludeList, isSharedHead } from '#ui/defs/merge/sharedFiles.ts'
import { type Parts, listNames, listParts } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import type { Creation } from './creation.ts'
import { type EarlierDeploys, type NamedText, type PlacedText, listDeployed, textsAt } from './earlierDeploys.ts'

export interface ChangedByOthers {
  /** What the user has to decide. */
  asked: NamedText[]
  /** What the user chose to keep before. Neither the server's text nor the exported one has changed since. */
  leftAlone: NamedText[]
}

const isSamePlace = (one: Place, other: Place) => sameOnWindows(one) === sameOnWindows(other)
const has = (parts: Parts, name: string, text: string) => parts.get(name)?.includes(text) ?? false

/** The other export folder that a text came from. */
const findFolder = ({ place, name, text }: NamedText, others: readonly PlacedText[]) =>
  others.find(other => isSamePlace(other.place, place) && has(listParts(fileNameOf(place), [other.text]), name, text))
    ?.from

/** Lists the exported texts to compare. Made-up ones replace nothing, and overrides replace whatever the game has. */
function listExported(creations: readonly Creation[], place: Place): Parts {
  const parts = new Map<string, string[]>()
  for (const { content, madeUp } of creations.filter(other => other.place === place && !other.isOverride)) {
    for (const [name, texts] of listParts(fileNameOf(place), [readSavedText(content).text])) {
      if (!madeUp.has(name)) parts.set(name, [...(parts.get(name) ?? []), ...texts])
    }
  }
  return parts
}

/**
 * Finds the texts that somebody else has changed on the server: they are neither what was deployed last nor what is
 * exported now. Includes are left out, since they have no text but their name.
 */
export function findChanged(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: EarlierDeploys,
): ChangedByOthers {
  const written = listDeployed(earlier)
  const kept = [...earlier.abandoned, earlier.own].flatMap(({ leftAlone }) => leftAlone)
  const found: ChangedByOthers = { asked: [], leftAlone: [] }

  for (const place of new Set(creations.map(creation => creation.place))) {
    const filename = fileNameOf(place)
    const there = present.get(place)
    const exported = listExported(creations, place)
    if (!there || exported.size === 0 || isIncludeList(filename)) continue
    const before = listParts(filename, textsAt(written, place))
    const others = listParts(filename, textsAt(earlier.others, place))
    const originals = listNames(filename, textsAt(earlier.originals, place))
    const { text: server } = readSavedText(there)

    /**
     * Whether a deploy would replace the text. It doesn't replace the server's own, nor what another folder has written
     * above the entries of a shared list.
     */
    function isReplaced(name: string, text: string): boolean {
      if (!exported.has(name) || originals.has(name) || !(before.has(name) || others.has(name))) return false
      return !isSharedHead(filename, name, text) || !has(others, name, text)
    }
    const wasLeftAlone = (name: string, text: string) =>
      kept.some(other => other.name === name && other.text === text && isSamePlace(other.place, place)) &&
      exported.get(name)?.every(own => has(before, name, own))

    for (const [name, texts] of listParts(filename, [server], name => exported.has(name))) {
      // A string table may have a second text for the same key.
      const text = texts.find(other => !has(exported, name, other) && !has(before, name, other))
      if (text === undefined || !isReplaced(name, text)) continue
      const from = has(others, name, text) ? findFolder({ place, name, text }, earlier.others) : ''
      found[wasLeftAlone(name, text) ? 'leftAlone' : 'asked'].push({ place, name, text, ...(from && { from }) })
    }
  }
  return found
}
