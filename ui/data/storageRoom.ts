import { localStore, StorageRefusedError } from './localStore.ts'
import { type HistoryEntry, readHistory } from './spareVersions.ts'

type Texts = ReadonlyMap<string, string>

const listeners = new Set<(count: number) => void>()

/** Calls the listener whenever old versions were deleted to make room, with their number. Returns how to stop. */
export function onVersionsDropped(listener: (count: number) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** The room that is made beyond what is needed, in characters, so that the next saves don't have to make room again. */
const ROOM_AHEAD = 100_000

/**
 * Stores texts, all or none. When the storage is full, it deletes the oldest versions, but never the current one of a
 * stored record. When even that is not enough, it throws and changes nothing.
 */
export function writeMakingRoom(texts: Texts): void {
  try {
    localStore.writeAll(texts)
  } catch (error) {
    const dropped = error instanceof StorageRefusedError ? writeWithoutOldVersions(texts) : 0
    if (dropped === 0) throw error
    for (const listener of listeners) listener(dropped)
  }
}

/** Stores texts by deleting old versions. Returns how many were deleted, or 0 when nothing could be stored. */
function writeWithoutOldVersions(texts: Texts): number {
  const { lists, spare, unnamedCount } = readHistory(texts)

  // The room is tested with blanks instead of the real texts: the history has millions of characters, and once the
  // storage is full, this runs at every save.
  const growth = growthBy(texts)
  const lengthOf = (entry: HistoryEntry) => JSON.stringify(entry).length + ','.length
  const fitsWithout = (count: number, ahead = 0) =>
    localStore.hasRoomFor(spare.slice(0, count).reduce((sum, entry) => sum - lengthOf(entry), growth + ahead))
  const count =
    fewest(unnamedCount, some => fitsWithout(some, ROOM_AHEAD)) || fewest(spare.length, some => fitsWithout(some))
  if (count === 0) return 0

  const dropped = new Set(spare.slice(0, count))
  const kept = lists
    .filter(({ entries }) => entries.some(entry => dropped.has(entry)))
    .map(({ key, entries }) => [key, JSON.stringify(entries.filter(entry => !dropped.has(entry)))] as const)
  localStore.writeAll(new Map([...texts, ...kept]))
  return count
}

/** The number of additional characters that the storage would hold with these texts. */
const growthBy = (texts: Texts) =>
  [...texts].reduce((sum, [key, text]) => sum + text.length - (localStore.read(key)?.length ?? -key.length), 0)

/** The smallest count from 1 to `most` that is enough, or 0. Found by doubling and halving. */
function fewest(most: number, isEnough: (count: number) => boolean): number {
  let tooFew = 0
  let enough = Math.min(1, most)
  while (enough > 0 && !isEnough(enough)) {
    if (enough === most) return 0
    tooFew = enough
    enough = Math.min(enough * 2, most)
  }
  while (enough - tooFew > 1) {
    const middle = Math.floor((enough + tooFew) / 2)
    if (isEnough(middle)) enough = middle
    else tooFew = middle
  }
  return enough
}
