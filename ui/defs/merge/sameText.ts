/** Matches a first word with or without quotes, the quoted text behind it, the comments behind that, and the rest. */
const FIRST_TEXT = /^\s*"?([^\s",]+)"?[\s,]+("(?:\\.|[^"\\])*")((?:\s*\/\/.*)*)([^]*)/

/**
 * Prepares a text for comparison: single spaces between words, no comments above it, such as the line that names Tessmark
 * in a generated file, and no quotes around the key of a string table's line. Comments behind a first text go to the end,
 * because they would swallow what stands below them.
 */
export const squeeze = (text: string): string =>
  text
    .replace(/^(\s*\/\/.*)+/, '')
    .replace(FIRST_TEXT, '$1 $2 $4 $3')
    .replace(/\s+/g, ' ')
    .trim()

/** Matches a line of a string table: its key, its text, and perhaps a comment. */
const MESSAGE = /^([^\s"]+) ("(?:\\.|[^"\\])*")(?: \/\/.*)?$/

/** What a text says. The keys of string tables mean the same in any letter case. */
function meaningOf(text: string): string {
  const squeezed = squeeze(text)
  const [, key, message] = MESSAGE.exec(squeezed) ?? []
  return key === undefined ? squeezed : `${key.toLowerCase()} ${message}`
}

export const isSameText = (one: string, other: string): boolean => one === other || meaningOf(one) === meaningOf(other)
