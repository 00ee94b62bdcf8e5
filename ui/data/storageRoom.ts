import type { EntityType } from '#ui/records/entityRecord.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { extractRowId } from './entityRows.ts'
import { getFallbackStorageKey, getTableName, isEntityType } from './entityTables.ts'
import { localStore, StorageRefusedError } from './localStore.ts'

const VERSIONS_KEY = getFallbackStorageKey('versions')

type Texts = ReadonlyMap<string, string>

const listeners = new Set<(count: number) => void>()

/** Calls the listener whenever old versions were deleted to make room, with their number. Returns how to stop. */
export function onVersionsDropped(listener: (count: number) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/**
 * Stores texts, all or none. When the storage is full, it deletes the oldest versions, as few as possible and never the
 * current one of a stored record. When even that is not enough, it throws and changes nothing.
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
  const versions = parseList(texts.get(VERSIONS_KEY) ?? localStore.read(VERSIONS_KEY))
  const orphans = orphanedVersions(texts)
  const oldest = versions
    .filter(version => version?.isCurrentVersion === false || orphans.has(extractRowId(version)))
    .toSorted((one, other) => (dateOf(one) < dateOf(other) ? -1 : 1))

  // The room is tested with blanks instead of the real texts: the history has millions of characters, and once the
  // storage is full, this runs at every save.
  const growth = growthBy(texts)
  const lengthOf = (version: StoredVersion | null) => JSON.stringify(version).length + ','.length
  const fitsWithout = (count: number) =>
    localStore.hasRoomFor(oldest.slice(0, count).reduce((sum, version) => sum - lengthOf(version), growth))
  const count = fewest(oldest.length, fitsWithout)
  if (count === 0) return 0

  const dropped = new Set(oldest.slice(0, count))
  const kept = JSON.stringify(versions.filter(version => !dropped.has(version)))
  localStore.writeAll(new Map([...texts, [VERSIONS_KEY, kept]]))
  return count
}

/** The number of additional characters that the storage would hold with these texts. */
const growthBy = (texts: Texts) =>
  [...texts].reduce((sum, [key, text]) => sum + text.length - (localStore.read(key)?.length ?? -key.length), 0)

/**
 * The ids of versions whose record was deleted, which no page shows. Versions that are just being written don't count.
 */
function orphanedVersions(texts: Texts): ReadonlySet<unknown> {
  const filed = parseList(localStore.read(VERSIONS_KEY))
  const idsOf = (type: EntityType) => {
    const key = getFallbackStorageKey(getTableName(type))
    return new Set<unknown>(parseList(texts.get(key) ?? localStore.read(key)).map(extractRowId))
  }
  const types = new Set(filed.map(version => version?.entityType).filter(isEntityType))
  const stored = new Map<unknown, ReadonlySet<unknown>>([...types].map(type => [type, idsOf(type)]))
  return new Set(
    filed.filter(version => stored.get(version?.entityType)?.has(version?.entityId) === false).map(extractRowId),
  )
}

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

interface StoredVersion {
  entityType?: unknown
  entityId?: unknown
  isCurrentVersion?: unknown
  created_date?: unknown
}
const dateOf = (version: StoredVersion | null) =>
  typeof version?.created_date === 'string' ? version.created_date : ''

function parseList(text: string | null): (StoredVersion | null)[] {
  const list = parseJson(text)
  return Array.isArray(list) ? list : []
}
