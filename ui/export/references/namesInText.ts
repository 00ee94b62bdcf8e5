/** A power, a class or an effect file, as the game's files name it among other words. */
const NAME = /\bClass_\w+|[\w\\/]+(?:\.\w+)+/g

/** Most texts are single words, and a form asks at every keystroke. */
export const mayHaveNames = (text: string) => text.includes('.') || text.includes('Class_')

export const namesInText = (text: string): readonly string[] => (mayHaveNames(text) && text.match(NAME)) || []

/** The new names are found by the old ones in small letters: the game takes a path in any letter case. */
export const renameInText = (text: string, newNames: ReadonlyMap<string, string>): string =>
  text.replace(NAME, name => newNames.get(name.toLowerCase()) ?? name)
