import { readSavedText, savedTextOf } from '#ui/data/savedText.ts'
import { type Parts, listNames, listParts, pickFromFile, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { reviseEntries } from '#ui/defs/merge/mergeEntries.ts'
import { joinTables } from '#ui/defs/merge/mergeMessages.ts'
import type { Revise } from '#ui/defs/merge/replaces.ts'
import { findSharedFile, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { takeOutOfFile } from '#ui/defs/merge/takeOutOfFile.ts'
import { fingerprintOfBytes } from '../deploy/copyFile.ts'
import { isThere } from '../isThere.ts'
import { type Place, fileNameOf } from '../places.ts'
import { pathOf } from '../workspace.ts'
import {
  type CopiedFile,
  type EarlierDeploys,
  type PlacedText,
  listDeployed,
  notesAt,
  textsAt,
} from './earlierDeploys.ts'
import { encodeAsBefore, isOneByte } from './encodeAsBefore.ts'
import { type ServerFiles, readHidden } from './openServerFiles.ts'
import { planMerge } from './planMerge.ts'

/*
 * What the game has only in `serverdata` is changed in a copy in `localdata`, which hides it. Once a new build of the game
 * changes the hidden file, the copy has to follow.
 */

/** Picks what a file has under deployed names. */
function pickDeployed(filename: string, file: Uint8Array, deployed: readonly string[]): string {
  const names = listNames(filename, deployed)
  return pickFromFile(filename, savedTextOf(file), name => names.has(name))
}

/** Returns a copy with the game's own texts back in place of those in `written`. */
function withoutDeployed(place: Place, copy: Uint8Array, written: readonly string[], originals: readonly PlacedText[]) {
  const own = { written, kept: [], originals: originals.map(({ text }) => text) }
  const rest = takeOutOfFile(fileNameOf(place), savedTextOf(copy), own, () => true)
  return encodeAsBefore(
    rest,
    copy,
    originals.some(text => text.isOneByte),
  )
}

/** Picks the changed blocks of a copy. Lists come with all entries that the new build still has, for their order. */
function pickChanges(filename: string, copy: string, isChanged: (name: string) => boolean, build: Parts): string {
  const entries = findSharedFile(filename)?.entries
  const revise: Revise = (path, entry) => (isChanged(path) || build.has(path) ? entry : '')
  const changes = reviseFile(filename, copy, (_, block) => {
    if (![...listNames(filename, [block]).keys()].some(isChanged)) return ''
    return entries ? reviseEntries(block, entries, revise) : block
  })
  return isStringTable(filename) ? joinTables([changes]) : changes
}

interface Versions {
  build: Uint8Array
  before: Uint8Array
  copy: Uint8Array
}

/**
 * Merges what a copy has otherwise than the earlier build into the new one. What both have changed is as it is there.
 * Returns undefined if that would lose what somebody has made of a deployed text.
 */
function repeatChanges(place: Place, { build, before, copy }: Versions, deployed: readonly string[]) {
  const filename = fileNameOf(place)
  const { text, encode } = readSavedText(copy)
  const blocks = listNames(filename, [savedTextOf(before)])
  const touched = pickFromFile(filename, text, (name, block) => block !== blocks.get(name))
  const names = listNames(filename, [touched])
  const partsOf = (file: string) => listParts(filename, [file], name => names.has(name))

  const [was, ours, now] = [partsOf(savedTextOf(before)), partsOf(touched), partsOf(savedTextOf(build))]
  const isAsBefore = (parts: Parts, name: string) => parts.get(name)?.join('\n') === was.get(name)?.join('\n')
  const changed = new Set([...ours.keys()].filter(name => !isAsBefore(ours, name)))
  const written = listParts(filename, deployed, name => names.has(name))
  const isLost = (name: string) =>
    now.has(name) && !isAsBefore(now, name) && ours.get(name)?.some(text => !written.get(name)?.includes(text))
  if ([...changed].some(isLost)) return undefined
  const replaced = [...changed].filter(name => isAsBefore(now, name)).map(name => ({ place, name, text: '' }))
  const content = encode(pickChanges(filename, touched, name => changed.has(name), now))
  const creation = { source: filename, place, content, madeUp: new Set<string>() }
  const { files, conflicts } = planMerge([creation], new Map([[place, build]]), replaced)
  return conflicts.length > 0 ? undefined : (files.get(place) ?? build)
}

/** Brings a copy up to date, unless somebody has changed the game's own texts there. Returns the notes about it. */
async function followBuild(server: ServerFiles, earlier: EarlierDeploys, known: CopiedFile): Promise<EarlierDeploys> {
  const place = await server.placeOf(known.place)
  const build = await readHidden(server, place)
  const copy = server.present.get(place)
  if (!build || !copy || fingerprintOfBytes(build) === known.checksum) return earlier
  const deployed = textsAt([...listDeployed(earlier), ...earlier.others], place)
  const originals = notesAt([...earlier.originals, ...earlier.replaced], place)
  const isBefore = (file: Uint8Array) => fingerprintOfBytes(file) === known.checksum
  const unchanged = withoutDeployed(place, copy, deployed, originals)
  // Somebody may have changed what was deployed.
  const present = () => [...deployed, pickDeployed(fileNameOf(place), copy, deployed)]
  const before = isBefore(unchanged) ? unchanged : withoutDeployed(place, copy, present(), originals)
  if (!isBefore(before)) return earlier
  const followed = repeatChanges(place, { build, before, copy }, deployed)
  if (!followed) return earlier
  server.setContent(place, followed)

  // Once what was deployed is taken out, the new build is back.
  const text = pickDeployed(fileNameOf(place), build, deployed)
  const own = text ? [{ place, text, ...(isOneByte(build) && { isOneByte: true }) }] : []
  const outdated = new Set(notesAt(earlier.originals, place))
  return {
    ...earlier,
    originals: [...earlier.originals.filter(note => !outdated.has(note)), ...own],
    copied: earlier.copied.map(one => (one === known ? { place, checksum: fingerprintOfBytes(build) } : one)),
  }
}

/** Brings all copies up to date, and the notes about them. A build that can't be read leaves its copy as it is. */
export async function followBuilds(server: ServerFiles, known: EarlierDeploys): Promise<EarlierDeploys> {
  let earlier = known
  for (const copied of known.copied) earlier = await followBuild(server, earlier, copied).catch(() => earlier)
  return earlier
}

/** Lists the copies that the server has after a deploy. */
export async function listCopied(
  server: ServerFiles,
  files: ReadonlyMap<Place, Uint8Array | null>,
  known: readonly CopiedFile[],
): Promise<CopiedFile[]> {
  const copied = new Map(known.map(one => [one.place, one]))
  for (const [place, content] of files) {
    if (!content) copied.delete(place)
    if (!content || isThere(pathOf(server.workspace, place))) continue
    const hidden = await readHidden(server, place)
    if (hidden) copied.set(place, { place, checksum: fingerprintOfBytes(hidden) })
  }
  return [...copied.values()]
}
