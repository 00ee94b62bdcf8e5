/** The game's files know no letter case, so it does not tell two names apart. */
export const isSameName = (one: string, other: string): boolean => one.toLowerCase() === other.toLowerCase()
