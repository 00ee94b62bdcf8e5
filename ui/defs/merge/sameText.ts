/**
 * Prepares a text for comparison: single spaces between words, no comments above it, such as the line that names Tessmark
 * in a generated file, and no quotes around the key of a string table's line.
 */
export const squeeze = (text: string): string =>
  text
    .replace(/^(\s*\/\/.*)+/, '')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/^"([^\s",]+)"[ ,]+(?=")/, '$1 ')

export const isSameText = (one: string, other: string): boolean => one === other || squeeze(one) === squeeze(other)
