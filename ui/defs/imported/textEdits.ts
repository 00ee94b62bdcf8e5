/** Replaces a part of a text. */
export interface TextEdit {
  start: number
  end: number
  text: string
}

/** Returns a part of a text with the edits in it applied. */
export function editedText(text: string, edits: readonly TextEdit[], start = 0, end = text.length): string {
  let edited = ''
  let from = start
  for (const edit of edits.toSorted((one, other) => one.start - other.start)) {
    edited += text.slice(from, edit.start) + edit.text
    from = Math.max(from, edit.end)
  }
  return edited + text.slice(from, end)
}

/** The rest of a line that has no more content: blanks, and perhaps a comment. */
const REST_OF_LINE = /[^\S\n]*(?:\/\/[^\n]*)?(?:\n|$)/y

function endOfRest(text: string, at: number): number | undefined {
  REST_OF_LINE.lastIndex = at
  return REST_OF_LINE.test(text) ? REST_OF_LINE.lastIndex : undefined
}

/** Inserts lines after the line whose content ends at `behind`. */
export function insertLines(text: string, behind: number, lines: string): TextEdit {
  const next = endOfRest(text, behind)
  if (next === undefined) return { start: behind, end: behind, text: `\n${lines}\n` }
  return { start: next, end: next, text: text[next - 1] === '\n' ? `${lines}\n` : `\n${lines}` }
}

export const indentOf = (text: string, at: number): string => text.slice(text.lastIndexOf('\n', at - 1) + 1, at)

/** Inserts lines before the line whose content begins at `at`. */
export function insertBefore(text: string, at: number, lines: string): TextEdit {
  const indent = indentOf(text, at)
  const start = at - indent.length
  return indent.trim() ? { start: at, end: at, text: `\n${lines}\n` } : { start, end: start, text: `${lines}\n` }
}

/** Removes a part of a text, and its whole line if nothing else is on it. */
export function removeText(text: string, start: number, end: number): TextEdit {
  const indent = indentOf(text, start)
  const next = endOfRest(text, end)
  return indent.trim() || next === undefined
    ? { start, end, text: '' }
    : { start: start - indent.length, end: next, text: '' }
}
