/** A text that is another one as soon as a file has been written anew. Host and page tell the same of the same file. */
export const fileState = (size: number | bigint, modifiedTimeMs: number | bigint): string => `${size} ${modifiedTimeMs}`

/** The game's launcher patches its archives. Where an asset lay, something else may lie then. */
export function expectSameArchive(listed: string | undefined, present: string): void {
  if (listed !== undefined && listed !== present) throw new Error('The archive has changed. Index it again.')
}

/** Why packed data can't be unpacked. What the libraries say of it is meant for programmers. */
export const unpackingFault = (isTooLarge: boolean, cause: unknown): Error =>
  new Error(isTooLarge ? 'Unpacked, it is too large to be read at once.' : 'Its packed data is damaged.', { cause })
