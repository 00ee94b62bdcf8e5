/** Returns the word with a capital first letter. The others stay as they are. */
export const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1)
