/**
 * The folders that a deploy writes to. Players use `server` and `client`; in `records` Tessmark remembers what it has
 * written to the others.
 */
const AREAS = ['localdata', 'serverdata', 'binned', 'server', 'client', 'records'] as const
export type Area = (typeof AREAS)[number]

/** A file by its area and its path there, with forward slashes: `localdata/data/defs/classes.def`. */
export type Place = `${Area}/${string}`

export const fileNameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

/** A place in lower case, for comparing: on Windows, where servers' files come from, `Defs` and `defs` are one folder. */
export const sameOnWindows = (place: string): string => place.toLowerCase()

/** The places in `serverdata` of the file that one in `localdata` is used instead of. */
export const hiddenBy = (place: Place): Place[] =>
  [/^localdata\//, /^localdata\/data\//i]
    .filter(area => area.test(place))
    .map(area => place.replace(area, 'serverdata/') as Place)

/** Whether a path can't lead out of its folder. */
export const staysBelow = (path: string): boolean => !/[\\:]|(^|\/)\.\.?(\/|$)/.test(path)

/** Reads a stored place. Throws if it isn't one. */
export function readPlace(stored: unknown): Place {
  const [, area, path] = /^(\w+)\/(.*)$/s.exec(String(stored)) ?? []
  const known = AREAS.find(name => name === area)
  if (!known || path === undefined || !staysBelow(path)) throw new Error(`${String(stored)} is no place on a server.`)
  return `${known}/${path}`
}

export const isDefinition = (place: Place): boolean => /^(local|server)data\//.test(place)

/**
 * Reads the stored place of a deployed definition. Throws if it is in any other area: notes that came with a server could
 * name files in the client of its new owner.
 */
export function readDefinitionPlace(stored: unknown): Place {
  const place = readPlace(stored)
  if (!isDefinition(place)) throw new Error(`${place} is no place for definitions.`)
  return place
}
