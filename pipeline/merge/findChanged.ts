import { readSavedText } from '#ui/data/savedText.ts'
import { isIncludeList, isListHead, isSharedList } from '#ui/defs/merge/sharedFiles.ts'
import { type Parts, listNames, listParts } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf, sameOnWindows } from '../places.ts'
import { type Earlier, type NamedText, type PlacedText, listOurs, textsAt } from './brought.ts'
import type { Creation } from './planMerge.ts'

export interface ChangedByOthers {
  /** What the user has to decide. */
  asked: NamedText[]
  /** What the user wanted to keep before. Neither the server's text nor ours has changed since. */
  leftAlone: NamedText[]
}

const isSamePlace = (one: Place, other: Place) => sameOnWindows(one) === sameOnWindows(other)
const has = (parts: Parts, name: string, text: string) => parts.get(name)?.includes(text) ?? false

/** The other export folder that has brought a text. */
const findFolder = ({ place, name, text }: NamedText, others: readonly PlacedText[]) =>
  others.find(other => isSamePlace(other.place, place) && has(listParts(fileNameOf(place), [other.text]), name, text))
    ?.from

/** What exports mean to replace. What an import has made up replaces nothing, and neither counts an override here. */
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
 * Finds the deployed names whose text on the server is neither what we wrote last nor what is exported now: somebody
 * else has changed them. Includes say nothing but their name, and an override replaces whatever the game has, which is
 * another text with each new build.
 */
export function findChanged(
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: Earlier,
): ChangedByOthers {
  const written = listOurs(earlier)
  const kept = [...earlier.abandoned, earlier.own].flatMap(({ leftAlone }) => leftAlone)
  const found: ChangedByOthers = { asked: [], leftAlone: [] }

  for (const place of new Set(creations.map(creation => creation.place))) {
    const filename = fileNameOf(place)
    const there = present.get(place)
    const exported = listExported(creations, place)
    if (!there || exported.size === 0 || isIncludeList(filename)) continue
    const before = listParts(filename, textsAt(written, place))
    const others = listParts(filename, textsAt(earlier.others, place))
    const stood = listNames(filename, textsAt(earlier.stood, place))
    const { text: server } = readSavedText(there)

    /**
     * Whether a deploy would replace the text. It never does that to the server's own, nor to what another folder has written
     * above a list.
     */
    function isReplaced(name: string, text: string): boolean {
      if (!exported.has(name) || stood.has(name) || !(before.has(name) || others.has(name))) return false
      const isOfMany = isSharedList(filename, name) && isListHead(filename, text)
      return !isOfMany || !has(others, name, text)
    }
    const wasLeftAlone = (name: string, text: string) =>
      kept.some(other => other.name === name && other.text === text && isSamePlace(other.place, place)) &&
      exported.get(name)?.every(ours => has(before, name, ours))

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
