/** What a file says of itself when it is one of our own stand-ins for game data; empty for any other. */
export const standInNoteOf = (text: string): string => /^\/\/ (Made up.*)/.exec(text)?.[1]?.trim() ?? ''
