import paths from '#src/reference-data/canonicalPowerPaths.json'

/** A stock power, and the stock file that holds its block. */
export interface CanonicalIndexEntry {
  readonly path: string
  readonly file: string
}

/** Every stock power, in the order in which a search finds them. A large list: only pages that need it import it. */
export const CANONICAL_POWER_PATHS: readonly CanonicalIndexEntry[] = paths

export const CANONICAL_POWERS_INDEX = { powers: CANONICAL_POWER_PATHS } as const

const knownPaths = new Set(CANONICAL_POWER_PATHS.map(({ path }) => path.toLowerCase()))

export const isCanonicalPowerPath = (path: string | null | undefined): boolean =>
  knownPaths.has((path ?? '').trim().toLowerCase())

export const canonicalPowerCount = (): number => CANONICAL_POWER_PATHS.length
