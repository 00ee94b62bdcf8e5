/**
 * Prepares a text for comparison: single spaces between words, no comments above it, such as the line that names Tessmark
 * in a generated file, and no quotes around the key of a string table's line.
 */
export const squeeze = (text: string): string =>
  text
    .replace(/^(\s*\/\/.*)+/, '')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/^"?([^\s",]+)"?[ ,]+(?=")/, '$1 ')

/**
 * Matches a line of a string table: its key, its text, and perhaps a comment. Blocks have braces, and the first words of
 * lists and effect files never look like message keys.
 */
const MESSAGE = /^(p[_\d][^\s"]*) ("(?:\\.|[^"\\])*")(?: ?\/\/[^{}]*)?$/i

/** What a text says. The keys of string tables mean the same in any letter case. */
function meaningOf(text: string): string {
  const squeezed = squeeze(text)
  const [, key, message] = MESSAGE.exec(squeezed) ?? []
  return key === undefined ? squeezed : `${key.toLowerCase()} ${message}`
}

export const isSameText = (one: string, other: string): boolean => one === other || meaningOf(one) === meaningOf(other)
