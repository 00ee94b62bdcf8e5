/** The first letter large, the others as they are. */
export const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1)
