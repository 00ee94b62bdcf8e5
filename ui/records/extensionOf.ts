/**
 * Returns the extension of a file name in small letters: `.powers` for "Blaster_Ranged.POWERS". Empty if there is none.
 */
export const extensionOf = (fileName: string): string => /\.[^.]*$/.exec(fileName)?.[0].toLowerCase() ?? ''
