/** A stretch of a text and what comes in its place. */
export interface TextEdit {
  start: number
  end: number
  text: string
}

/** A stretch of a text with the edits inside it done. */
export function editedText(text: string, edits: readonly TextEdit[], start = 0, end = text.length): string {
  let edited = ''
  let from = start
  for (const edit of edits.toSorted((one, other) => one.start - other.start)) {
    edited += text.slice(from, edit.start) + edit.text
    from = Math.max(from, edit.end)
  }
  return edited + text.slice(from, end)
}

/** What may follow the last thing that a line says. */
const REST_OF_LINE = /[^\S\n]*(?:\/\/[^\n]*)?(?:\n|$)/y

function endOfRest(text: string, at: number): number | undefined {
  REST_OF_LINE.lastIndex = at
  return REST_OF_LINE.test(text) ? REST_OF_LINE.lastIndex : undefined
}

/** Puts lines behind the one that ends there. */
export function insertLines(text: string, behind: number, lines: string): TextEdit {
  const next = endOfRest(text, behind)
  if (next === undefined) return { start: behind, end: behind, text: `\n${lines}\n` }
  return { start: next, end: next, text: text[next - 1] === '\n' ? `${lines}\n` : `\n${lines}` }
}

export const indentOf = (text: string, at: number): string => text.slice(text.lastIndexOf('\n', at - 1) + 1, at)

/** Puts lines before the one that something begins. */
export function insertBefore(text: string, at: number, lines: string): TextEdit {
  const indent = indentOf(text, at)
  const start = at - indent.length
  return indent.trim() ? { start: at, end: at, text: `\n${lines}\n` } : { start, end: start, text: `${lines}\n` }
}

/** Takes something out, and its line with it unless that says more. */
export function removeText(text: string, start: number, end: number): TextEdit {
  const indent = indentOf(text, start)
  const next = endOfRest(text, end)
  return indent.trim() || next === undefined
    ? { start, end, text: '' }
    : { start: start - indent.length, end: next, text: '' }
}
