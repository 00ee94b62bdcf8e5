import type { ExportFile } from '#ui/records/exportFile.ts'

type Files = readonly ExportFile[]

const textsIn = (area: HTMLElement) => [...area.querySelectorAll('pre')]

/** Scrolls the files to a line, counted from 0. */
function bringIntoSight(area: HTMLElement, text: HTMLElement, line: number) {
  const lineHeight = Number.parseFloat(getComputedStyle(text).lineHeight)
  const top = text.offsetTop + line * lineHeight
  const isInSight = top > area.scrollTop + 2 * lineHeight && top < area.scrollTop + area.clientHeight - 2 * lineHeight
  if (!isInSight) area.scrollTop = top - area.clientHeight / 3
}

/** Marks the first line of each file that a change has touched. */
export function showChanges(area: HTMLElement, before: Files, after: Files) {
  const marked = textsIn(area).flatMap((text, index) => {
    const line = changedLine(before[index]?.content ?? '', after[index]?.content ?? '')
    if (line < 0) text.style.removeProperty('--changed-line')
    else text.style.setProperty('--changed-line', String(line))
    return line < 0 ? [] : { text, line }
  })
  const [first] = marked
  if (first) bringIntoSight(area, first.text, first.line)
}

/** The first line that is new or different, counted from 0, or -1. */
function changedLine(before: string, after: string): number {
  if (before === after) return -1
  const old = before.split('\n')
  const lines = after.split('\n')
  const first = lines.findIndex((line, index) => line !== old[index])
  // A line was only removed, so there is no new one to mark.
  return lines.length < old.length && lines[first] === old[first + 1] ? -1 : first
}

/** The line on which the block of that name begins, counted from 0, or -1. */
export function lineOfBlock(text: string, name: string): number {
  // Imported text has its own spaces and quotes, and may have a comment after the name.
  const named = `"?(?:[^\\s"]+\\.)?${name.replace(/[^\w'-]/g, '')}"?`
  const header = new RegExp(`^[^\\S\\n]*\\w+[^\\S\\n]+${named}\\s*(?://.*\\s*)?\\{`, 'm')
  const at = name ? text.search(header) : -1
  return at < 0 ? -1 : text.slice(0, at).split('\n').length - 1
}

/** Scrolls to the block of the power, or of anything else, with that internal name. */
export function showBlock(area: HTMLElement, files: Files, name: string) {
  const lines = files.map(({ content }) => lineOfBlock(content, name))
  const index = lines.findIndex(line => line >= 0)
  const [text, line] = [textsIn(area)[index], lines[index]]
  if (text && line !== undefined) bringIntoSight(area, text, line)
}
