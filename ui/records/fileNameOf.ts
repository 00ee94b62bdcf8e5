/** The last part of a path, whichever way its system separates them. */
export const fileNameOf = (path: string): string => path.split(/[\\/]/).at(-1) ?? ''
