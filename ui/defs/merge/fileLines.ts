/** The lines of a text, each with its own line end. */
export const splitLines = (text: string): string[] => (text === '' ? [] : text.split(/(?<=\n)/))

export const isBlank = (text: string): boolean => text.trim() === ''

const lineEndOf = (text: string) => (text.includes('\r\n') ? '\r\n' : '\n')

/** A text with the line ends that another one has. */
export const withLineEndsOf = (other: string, text: string): string => text.replace(/\r?\n/g, lineEndOf(other))

/** A text that ends with a line end, so that more can follow. */
export const closeLine = (text: string): string => (text === '' || text.endsWith('\n') ? text : text + lineEndOf(text))

/** The position where the line around `position` begins. */
export const startOfLine = (text: string, position: number): number =>
  position <= 0 ? 0 : text.lastIndexOf('\n', position - 1) + 1

/** The position where the next line begins. */
export const endOfLine = (text: string, position: number): number => text.indexOf('\n', position) + 1 || text.length
