/**
 * Matches the name of a power, a class or an effect file, as the game's files write it among other words. A match begins
 * only where a word begins: tried from each letter, a word of half a million letters would take minutes.
 */
const NAME = /\bClass_\w+(?:['-]\w+)*|(?<![\w\\/]['-]?)[\w\\/]+(?:['-][\w\\/]+)*(?:\.\w+(?:['-]\w+)*)+/g

/** A quick test before the search for names: most texts are single words, and a form asks at every keystroke. */
export const mayHaveNames = (text: string) => text.includes('.') || text.includes('Class_')

export const namesInText = (text: string): readonly string[] => (mayHaveNames(text) && text.match(NAME)) || []

/** Replaces names in a text. `newNames` has the old ones in small letters, because the game ignores letter case. */
export const renameInText = (text: string, newNames: ReadonlyMap<string, string>): string =>
  text.replace(NAME, name => newNames.get(name.toLowerCase()) ?? name)
