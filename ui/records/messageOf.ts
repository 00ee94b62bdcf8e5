/** What was thrown, in words: errors are written for the user. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error))
