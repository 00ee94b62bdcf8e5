import { readSavedText } from '#ui/data/savedText.ts'
import { joinParts, listBlockNames, listNames, listParts, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { listHead, mergeEntries, reviseEntries } from '#ui/defs/merge/mergeEntries.ts'
import type { Revise } from '#ui/defs/merge/replaces.ts'
import { isSameText, squeeze } from '#ui/defs/merge/sameText.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { ComparedFile } from './compareFiles.ts'
import { type NamedText, type PlacedText, textsAt } from './earlierDeploys.ts'
import { isOneByte } from './encodeAsBefore.ts'
import { forgetRemoved } from './forget.ts'
import type { TextHistory } from './textHistory.ts'

/** Whether the server has a text of its own that isn't known yet, or lacks one that is known. */
const hasChanged = ({ exported, server, history }: ComparedFile): boolean =>
  [...exported.keys()].some(name => {
    const texts = server.get(name)
    if (!texts) return history.ownTexts.has(name)
    return history.isOwn(name) && texts.some(text => !history.isKnown(name, text) && !history.isDeployed(name, text))
  })

/**
 * Picks the server's own texts under exported names from its file, unless they are known already. In place of a deployed
 * text it takes the one that was there before. Lists come with all entries that are the server's own.
 */
function pickOwnTexts(
  filename: string,
  text: string,
  exported: ComparedFile['exported'],
  history: TextHistory,
): string {
  const { isOwn, isDeployed, ownTexts } = history
  const entries = findSharedFile(filename)?.entries
  const picked: string[] = []
  const findOwn: Revise = (name, there) => {
    if (!isOwn(name)) return ''
    return isDeployed(name, squeeze(there)) ? (ownTexts.get(name) ?? '') : there
  }
  function findOwnList(name: string, there: string, key: string): string {
    const own = reviseEntries(there, key, findOwn)
    if (!isDeployed(name, squeeze(listHead(there, key)))) return own
    // With the lines above the entries, the deploy may have changed their order.
    const now = listNames(filename, [own])
    const known = reviseEntries(ownTexts.get(name) ?? '', key, entry => now.get(entry) ?? '')
    return mergeEntries(known, own, key, false, () => false)
  }
  reviseFile(filename, text, (name, there) => {
    if (!exported.has(name) || !isOwn(name)) return there
    const own = entries ? findOwnList(name, there, entries) : findOwn(name, there)
    if (own && !isSameText(own, ownTexts.get(name) ?? '')) picked.push(own)
    return there
  })
  return joinParts(filename, picked)
}

/**
 * Brings the notes about the server's own texts up to date: under exported names it may have others since, or none any
 * more. These texts come back when the exported ones are removed.
 */
export function findOriginals(
  files: readonly ComparedFile[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  known: readonly PlacedText[],
): PlacedText[] {
  const originals: PlacedText[] = []
  const outdated: NamedText[] = []
  for (const { creation, exported, server, history } of files.filter(hasChanged)) {
    const { place, content } = creation
    const filename = fileNameOf(place)
    const there = present.get(place) ?? new Uint8Array()
    const text = pickOwnTexts(filename, readSavedText(there).text, exported, history)
    if (text) originals.push({ place, text, ...(isOneByte(there) && { isOneByte: true }) })
    const deleted = listBlockNames(filename, readSavedText(content).text).filter(name => !server.has(name))
    outdated.push(...[...deleted, ...listBlockNames(filename, text)].map(name => ({ place, name, text: '' })))
  }
  return [...forgetRemoved(known, outdated), ...originals]
}

/** Notes what the server had when an export last had it unchanged. From then on, only the user's changes are theirs. */
export const findFormer = (files: readonly ComparedFile[], originals: readonly PlacedText[]): NamedText[] =>
  files.flatMap(({ creation: { place }, exported, history }) => {
    const own = listParts(fileNameOf(place), textsAt(originals, place), name => exported.has(name))
    return [...exported].flatMap(([name, now]) => {
      const texts = own.get(name)
      if (!texts) return []
      const unchanged = now.find(text => texts.includes(text) || history.isFormer(name, [text]))
      return { place, name, text: unchanged ?? history.formerText(name) ?? texts.at(-1) ?? '' }
    })
  })
