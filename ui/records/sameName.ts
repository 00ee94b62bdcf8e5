/** Whether two names are the same to the game, which ignores letter case. */
export const isSameName = (one: string, other: string): boolean => one.toLowerCase() === other.toLowerCase()
