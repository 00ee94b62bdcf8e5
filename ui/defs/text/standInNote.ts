/** The note at the top of a file that we have made up in place of game data; empty for any other file. */
export const standInNoteOf = (text: string): string => /^\/\/ (Made up.*)/.exec(text)?.[1]?.trim() ?? ''
