import shippedPaths from '#src/reference-data/canonicalPowerPaths.json'
import { onceLoaded } from './onceLoaded.ts'
import { loadTaken } from './takenLists.ts'

/** The path of a stock power or powerset, and the stock file with its block. */
export interface CanonicalIndexEntry {
  readonly path: string
  readonly file: string
}

/** The stock powers by their paths in small letters, in the same order. */
const indexByPath = (powers: readonly CanonicalIndexEntry[]) =>
  new Map(powers.map(entry => [entry.path.toLowerCase(), entry]))

/** Every stock power, in the order of search results. The list is large, so import it only on pages that need it. */
export let CANONICAL_POWER_PATHS: readonly CanonicalIndexEntry[] = shippedPaths
let powersByPath = indexByPath(shippedPaths)

/**
 * Loads the powers of the user's own server, if its definitions were taken, and returns whether they were. Pages that
 * search the powers call it first.
 */
export const loadCanonicalPowers: () => Promise<boolean> = onceLoaded(async () => {
  const taken = await loadTaken('powerPaths')
  if (!taken) return false
  CANONICAL_POWER_PATHS = taken
  powersByPath = indexByPath(taken)
  return true
})

export const plainPath = (path: string | null | undefined): string => (path ?? '').trim().toLowerCase()

export const isCanonicalPowerPath = (path: string | null | undefined): boolean => powersByPath.has(plainPath(path))

export const getCanonicalPowerCount = (): number => CANONICAL_POWER_PATHS.length

/** Returns the stock power at a path, in any letter case. */
export const findCanonicalPower = (path: string | null | undefined): CanonicalIndexEntry | undefined =>
  powersByPath.get(plainPath(path))

/** Whether the path contains every word. Paths have no blanks, so "snap shot" finds `Snap_Shot`. */
export function holdsQuery(path: string, query: string): boolean {
  const plain = plainPath(path)
  return plainPath(query)
    .split(/\s+/)
    .every(word => plain.includes(word))
}

/** The most entries that a search returns by default. 0 stands for all. */
export const DEFAULT_LIMIT = 200

interface PowerQuery {
  query?: string
  /** The whole name of a stock file. */
  file?: string
  limit?: number
}

/** Returns the stock powers whose path matches the query. */
export function searchCanonicalPowers({
  query = '',
  file = '',
  limit = DEFAULT_LIMIT,
}: PowerQuery = {}): CanonicalIndexEntry[] {
  const wantedFile = plainPath(file)
  const most = Number.isFinite(limit) ? limit : DEFAULT_LIMIT
  const found: CanonicalIndexEntry[] = []
  for (const [path, entry] of powersByPath) {
    if (!holdsQuery(path, query) || (wantedFile && entry.file.toLowerCase() !== wantedFile)) continue
    found.push(entry)
    if (found.length === most) break
  }
  return found
}
