import { readSavedText } from '#ui/data/savedText.ts'
import { listNames, listParts, pickFromFile } from '#ui/defs/merge/fileParts.ts'
import { findSharedFile, isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { type IsRemoved, takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { type Place, fileNameOf } from '../places.ts'
import {
  type DeployedFolder,
  type EarlierDeploys,
  type NamedText,
  type PlacedText,
  listDeployed,
  notesAt,
  textsAt,
} from './earlierDeploys.ts'
import { encodeAsBefore } from './encodeAsBefore.ts'
import { forgetRemoved, forgetWritten } from './forget.ts'
import { type UnexportedTexts, groupByFolder, textsOrFileNames } from './groupByFolder.ts'
import { inServerFile } from './inServerFile.ts'

export interface TakeOut {
  /** The files that change, with their new content; null for a file that is removed. */
  files: Map<Place, Uint8Array | null>
  /** The texts that are no longer exported and haven't changed on the server since they were deployed. */
  unexported: UnexportedTexts[]
  /** The texts that are removed, if the user has agreed. */
  removed: readonly NamedText[]
  /** The texts that are no longer exported, but stay since somebody has changed them on the server. */
  changed: string[]
  /** The texts from earlier deploys that stay, so that the next deploy asks about them again. */
  remaining: readonly PlacedText[]
  /** The same for the folders that no longer exist. */
  abandoned: readonly DeployedFolder[]
}

interface Merged {
  /** What is exported now. */
  exported: readonly PlacedText[]
  /** What somebody has changed on the server, and is not replaced by the exported text. */
  keptOnServer: readonly NamedText[]
  /** Returns the server's file as it will be after the merge. */
  contentOf: (place: Place) => Uint8Array | null | undefined
}

/**
 * What is removed of the texts that are no longer exported: nothing, those that are still as they were deployed, or all
 * of them.
 */
export type Removes = 'nothing' | 'unchanged' | 'all'

/** Whether a text mentions a name, and not only as a part of another word. */
function mentions(text: string, name: string): boolean {
  const words = text.toLowerCase()
  const isWord = (position: number) => /\w/.test(words.charAt(position))
  for (let at = words.indexOf(name); at >= 0; at = words.indexOf(name, at + 1))
    if (!isWord(at - 1) && !isWord(at + name.length)) return true
  return false
}

/** Picks the deployed texts that have one of the names, or that list one of them. */
const pickNamed = (deployed: readonly PlacedText[], wanted: readonly NamedText[]): PlacedText[] =>
  deployed.flatMap(({ place, text }) => {
    const names = wanted.filter(other => other.place === place).map(({ name }) => name)
    const picked = pickFromFile(fileNameOf(place), text, (name, part) =>
      names.some(other => other === name || mentions(part, other)),
    )
    return picked ? { place, text: picked } : []
  })

/** Whether texts need a name, for example a power its set. Lists include other files by their paths. */
const isNeededBy = (texts: Iterable<NamedText>, name: string) =>
  [...texts].some(({ place, text }) => mentions(isMergedInto(fileNameOf(place)) ? text : `${place}\n${text}`, name))

/** The paths in lists, such as those of a set and its powers. */
const listPaths = (texts: readonly PlacedText[]): string[] =>
  texts
    .filter(({ place }) => findSharedFile(fileNameOf(place))?.entries)
    .flatMap(({ place, text }) => [...listNames(fileNameOf(place), [text]).keys()])
    // An NPC may have the name of a category.
    .filter(name => name.includes('.'))

/** Where the user kept the server's own text, no deploy has written the exported one. */
function onlyWritten(folder: DeployedFolder, originals: readonly PlacedText[]): DeployedFolder {
  const places = new Set(folder.leftAlone.map(({ place }) => place))
  const kept = [...places].flatMap(place => {
    const own = listParts(fileNameOf(place), textsAt(originals, place))
    return folder.leftAlone.filter(other => other.place === place && own.get(other.name)?.includes(other.text))
  })
  return kept.length > 0 ? { ...folder, files: forgetWritten(folder.files, kept) } : folder
}

/**
 * Plans to remove what was deployed and is no longer exported, if the user agrees. What somebody has changed on the
 * server stays, and so does everything that it names: a power keeps its entry in the powerset and its texts. Powers in
 * the lists of another folder stay until that one is deployed.
 */
export function planTakeOut(
  { exported, keptOnServer, contentOf }: Merged,
  known: EarlierDeploys,
  removes: Removes,
): TakeOut {
  const isAgreed = removes !== 'nothing'
  const earlier = {
    ...known,
    thisFolder: onlyWritten(known.thisFolder, known.originals),
    abandoned: known.abandoned.map(folder => onlyWritten(folder, known.originals)),
    others: known.otherFolders.flatMap(folder => onlyWritten(folder, known.originals).files),
  }
  const deployed = listDeployed(earlier)
  const originals = [...earlier.originals, ...earlier.replaced]
  const unexported = new Map<string, NamedText>()
  const staying = new Map<string, NamedText>()
  const changed = new Map<string, NamedText>()
  /** Other people's texts that come back, and the deployed texts that they refer to, which therefore stay. */
  const returning = new Map<string, NamedText>()

  const listedByOthers = new Set(listPaths(earlier.others))
  const isNeeded = (name: string) =>
    listedByOthers.has(name) || isNeededBy([...keptOnServer, ...staying.values()], name)

  const wasOneByte = (place: Place) => notesAt(originals, place).some(({ isOneByte }) => isOneByte)

  function takeOut(place: Place): [Place, Uint8Array | null][] {
    const content = contentOf(place)
    if (!content) return []
    const filename = fileNameOf(place)
    const saved = readSavedText(content)
    const before = {
      written: textsAt(deployed, place),
      kept: textsAt([...exported, ...earlier.others], place),
      originals: textsAt(originals, place),
    }
    const replacedTexts = listNames(filename, textsAt(earlier.replaced, place))
    const originalTexts = listNames(filename, before.originals)

    const isRemoved: IsRemoved = (name, text, isAsWritten) => {
      const key = `${place} ${name}`
      const found = { place, name, text }
      const hasOriginal = originalTexts.has(name)
      if (!hasOriginal && isNeededBy(returning.values(), name)) {
        returning.set(key, found)
        return false
      }
      // A text that is replaced by its original can go even if others name it.
      if ((isAsWritten || removes === 'all') && (hasOriginal || !isNeeded(name))) {
        unexported.set(key, found)
        const replaced = replacedTexts.get(name)
        if (isAgreed && replaced !== undefined) returning.set(key, { place, name, text: replaced })
        return isAgreed
      }
      staying.set(key, found)
      if (!isAsWritten) changed.set(key, found)
      return false
    }
    const rest = inServerFile(place, () => takeOutOfFile(filename, saved.text, before, isRemoved))
    return rest === saved.text ? [] : [[place, rest === '' ? null : encodeAsBefore(rest, content, wasOneByte(place))]]
  }

  /** Whether nothing was deployed into a file but what the server has there itself. It needn't even be readable then. */
  function hasOnlyOwn(place: Place): boolean {
    const own = listParts(fileNameOf(place), textsAt(originals, place))
    const written = listParts(fileNameOf(place), textsAt(deployed, place))
    return [...written].every(([name, texts]) => texts.every(text => own.get(name)?.includes(text)))
  }

  const places = [...new Set(deployed.map(({ place }) => place))].filter(place => !hasOnlyOwn(place))
  let files: TakeOut['files']
  let found: number
  // Each text that stays may name others that have to stay too, so this is repeated until no more are found.
  do {
    found = staying.size + returning.size
    unexported.clear()
    files = new Map(places.flatMap(takeOut))
  } while (staying.size + returning.size > found)

  const removed = isAgreed ? [...unexported.values()] : []
  const forgotten = [...removed, ...returning.values()]
  const remaining = [...staying.values(), ...(isAgreed ? [] : unexported.values())]
  return {
    files,
    unexported: groupByFolder([...unexported.values()], { ...earlier, originals }),
    removed,
    changed: textsOrFileNames(changed.values()),
    remaining: pickNamed(earlier.thisFolder.files, remaining),
    abandoned: earlier.abandoned.map(folder => ({ ...folder, files: forgetRemoved(folder.files, forgotten) })),
  }
}
