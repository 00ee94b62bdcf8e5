const SPACES =
  '\t\n\v\f\r \u00a0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200a\u2028\u2029\u202f\u205f\u3000\ufeff'

/** Has an entry for every character code, because a table is the fastest way to check whole files. */
const IS_SPACE = new Uint8Array(65536)
for (const char of SPACES) IS_SPACE[char.charCodeAt(0)] = 1

/** Whether a character code is white space. Line breaks and the byte-order mark count too. */
export const isSpace = (code: number): boolean => IS_SPACE[code] === 1

export function skipSpace(text: string, at: number, end = text.length): number {
  while (at < end && isSpace(text.charCodeAt(at))) at++
  return at
}

/** Moves `end` back over white space, but not beyond `start`. */
export function trimEnd(text: string, start: number, end: number): number {
  while (end > start && isSpace(text.charCodeAt(end - 1))) end--
  return end
}
