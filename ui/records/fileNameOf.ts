/** Returns the last part of a path, with either kind of slash. */
export const fileNameOf = (path: string): string => path.split(/[\\/]/).at(-1) ?? ''
