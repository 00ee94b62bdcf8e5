/**
 * The folders that a deploy writes to. Client and server are the ones that are played on; `records` is where Tessmark
 * notes what it has put into the others.
 */
export const AREAS = ['localdata', 'serverdata', 'binned', 'server', 'client', 'records'] as const
export type Area = (typeof AREAS)[number]

/** A file by its area and its path there, with forward slashes: `localdata/data/defs/classes.def`. */
export type Place = `${Area}/${string}`

export const fileNameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1)

/** Server trees were written on Windows, where names that differ in case are one. */
export const sameOnWindows = (place: string): string => place.toLowerCase()
