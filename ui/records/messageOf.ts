/** Returns the message of a thrown value. Errors are written for the user. */
export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error))
