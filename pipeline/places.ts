/**
 * The folders that a deploy writes to. Client and server are the ones that are played on; `records` is where Tessmark
 * notes what it has put into the others.
 */
const AREAS = ['localdata', 'serverdata', 'binned', 'server', 'client', 'records'] as const
export type Area = (typeof AREAS)[number]

/** A file by its area and its path there, with forward slashes: `localdata/data/defs/classes.def`. */
export type Place = `${Area}/${string}`

export const fileNameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

/** Server trees were written on Windows, where names that differ in case are one. */
export const sameOnWindows = (place: string): string => place.toLowerCase()

/** A path that stays below its folder, whoever has written it down. */
export const staysBelow = (path: string): boolean => !/[\\:]|(^|\/)\.\.?(\/|$)/.test(path)

/** A place as it was stored. Throws when it is none. */
export function readPlace(stored: unknown): Place {
  const [, area, path] = /^(\w+)\/(.*)$/s.exec(String(stored)) ?? []
  const known = AREAS.find(name => name === area)
  if (!known || path === undefined || !staysBelow(path)) throw new Error(`${String(stored)} is no place on a server.`)
  return `${known}/${path}`
}
