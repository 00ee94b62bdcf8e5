/** The lines of a text, each with its own line end. */
export const splitLines = (text: string): string[] => (text === '' ? [] : text.split(/(?<=\n)/))

export const isBlank = (text: string): boolean => text.trim() === ''

const hasMixedLineEnds = (text: string) => text.includes('\r\n') && /(?<!\r)\n/.test(text)
const lineEndOf = (text: string) => (text.includes('\r\n') ? '\r\n' : '\n')

/** A text with the line ends that another one has. */
export const withLineEndsOf = (other: string, text: string): string => text.replace(/\r?\n/g, lineEndOf(other))

/** A text that ends with a line end, so that more can follow. */
export const closeLine = (text: string): string => (text === '' || text.endsWith('\n') ? text : text + lineEndOf(text))

/**
 * An earlier text of a file, which may have got other line ends since. Where a file has both kinds, the text keeps its
 * own.
 */
export const restoreLineEnds = (file: string, text: string): string =>
  hasMixedLineEnds(text) || hasMixedLineEnds(file) ? text : withLineEndsOf(file, text)

/** A text without its last line end, if another one has none either. */
export const withEndOf = (other: string, text: string): string =>
  other === '' || other.endsWith('\n') ? text : text.replace(/\r?\n$/, '')

/** The position where the line around `position` begins. */
export const startOfLine = (text: string, position: number): number =>
  position <= 0 ? 0 : text.lastIndexOf('\n', position - 1) + 1

/** The position where the next line begins. */
export const endOfLine = (text: string, position: number): number => text.indexOf('\n', position) + 1 || text.length
