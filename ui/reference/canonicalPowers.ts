import paths from '#src/reference-data/canonicalPowerPaths.json'

/** A stock power or powerset, and the stock file that holds its block. */
export interface CanonicalIndexEntry {
  readonly path: string
  readonly file: string
}

/** Every stock power, in the order in which a search finds them. A large list: only pages that need it import it. */
export const CANONICAL_POWER_PATHS: readonly CanonicalIndexEntry[] = paths

/** By their paths in small letters, still in the order of the list. */
const powersByPath = new Map(CANONICAL_POWER_PATHS.map(entry => [entry.path.toLowerCase(), entry]))

export const plainPath = (path: string | null | undefined): string => (path ?? '').trim().toLowerCase()

export const isCanonicalPowerPath = (path: string | null | undefined): boolean => powersByPath.has(plainPath(path))

export const getCanonicalPowerCount = (): number => CANONICAL_POWER_PATHS.length

/** The stock power of that path, in whatever letter case it is written. */
export const findCanonicalPower = (path: string | null | undefined): CanonicalIndexEntry | undefined =>
  powersByPath.get(plainPath(path))

/** Whether the path holds every word. Paths have no blanks of their own: "snap shot" means `Snap_Shot`. */
export function holdsQuery(path: string, query: string): boolean {
  const plain = plainPath(path)
  return plainPath(query)
    .split(/\s+/)
    .every(word => plain.includes(word))
}

/** How many entries a search answers unless it is told otherwise; 0 stands for all. */
export const DEFAULT_LIMIT = 200

interface PowerQuery {
  query?: string
  /** The whole name of a stock file. */
  file?: string
  limit?: number
}

/** The stock powers whose path holds the query. */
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
