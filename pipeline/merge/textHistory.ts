import { type Parts, listNames, listParts } from '#ui/defs/merge/fileParts.ts'
import { isTuned } from '#ui/defs/merge/isTuned.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type EarlierDeploys, type PlacedText, listDeployed, notesAt, textsAt } from './earlierDeploys.ts'
import { definitionKey } from './findDefined.ts'

/** What earlier deploys tell about the texts in a file of the server. All texts have single spaces between their words. */
export interface TextHistory {
  /** The server's own texts under deployed names, as they were in its file. */
  ownTexts: ReadonlyMap<string, string>
  /** Whether the server had the name before any deploy. */
  isOwn: (name: string) => boolean
  /** Whether the server's own text is known already, so that it can be restored. */
  isKnown: (name: string, text: string) => boolean
  /** Whether the last deploys from this folder have written the text. Takes all that the server has under the name. */
  isWritten: (name: string, text: string, there: readonly string[]) => boolean
  /** Whether any deploy has written the text, perhaps changed by somebody since. */
  isDeployed: (name: string, text: string) => boolean
  /** Whether the user chose to keep the server's text instead of these exported ones. */
  isLeftAlone: (name: string, text: string, exported: readonly string[]) => boolean
  /** What the server had under a name when the export last had it unchanged, or else before any deploy. */
  formerText: (name: string) => string | undefined
  /** Whether exported texts say only what the server had there earlier, so that its own may move on. */
  isFormer: (name: string, exported: readonly string[]) => boolean
  /** The other export folder that a text came from. */
  findFolder: (name: string, text: string) => string | undefined
}

const has = (parts: Parts, name: string, text: string) => parts.get(name)?.includes(text) ?? false

/** `former` has what the server had, by `definitionKey`: people move definitions to other files of that kind. */
export function readTextHistory(
  place: Place,
  earlier: EarlierDeploys,
  former: ReadonlyMap<string, string>,
): TextHistory {
  const filename = fileNameOf(place)
  const partsOf = (texts: readonly PlacedText[]) => listParts(filename, textsAt(texts, place))
  const exported = partsOf(listDeployed(earlier))
  const others = partsOf(earlier.others)
  const originals = partsOf(earlier.originals)
  const folders = [...earlier.abandoned, earlier.thisFolder]
  const kept = notesAt(
    folders.flatMap(({ leftAlone }) => leftAlone),
    place,
  )
  const formerText = (name: string) => former.get(definitionKey(place, name))

  const isKnown = (name: string, text: string) => has(originals, name, text)
  // While the user kept the server's text, no exported one was written. If it is gone since, somebody else has replaced it.
  const isKept = (name: string, there: readonly string[] = []) =>
    kept.some(other => other.name === name && !there.includes(other.text))
  const isTunedVersion = (name: string, text: string) => {
    const own = originals.get(name)?.at(-1)
    return own !== undefined && isTuned(text, [...(exported.get(name) ?? []), ...(others.get(name) ?? [])], own)
  }
  return {
    ownTexts: listNames(filename, textsAt(earlier.originals, place)),
    isOwn: name => originals.has(name) || !(exported.has(name) || others.has(name)),
    isKnown,
    isWritten: (name, text, there) => has(exported, name, text) && !isKnown(name, text) && !isKept(name, there),
    isDeployed: (name, text) =>
      !isKnown(name, text) &&
      (has(others, name, text) || (!isKept(name) && (has(exported, name, text) || isTunedVersion(name, text)))),
    isLeftAlone: (name, text, now) =>
      kept.some(other => other.name === name && other.text === text) && now.every(one => has(exported, name, one)),
    formerText,
    isFormer: (name, now) => now.every(text => formerText(name) === text || isKnown(name, text)),
    findFolder: (name, text) =>
      has(others, name, text)
        ? notesAt(earlier.others, place).find(other => has(partsOf([other]), name, text))?.from
        : undefined,
  }
}
