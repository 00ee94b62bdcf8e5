import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { stripLineComments } from '#ui/defs/text/defComments.ts'
import { trimEnd } from '#ui/defs/text/defSpace.ts'
import { wholeText } from '#ui/defs/text/defSpan.ts'

/** A line of a block, but not of the blocks inside it, with its positions in the block's text. */
interface OwnLine {
  key: string
  value: string
  /** Where the value starts and ends. */
  from: number
  to: number
  /** Where the line starts and ends, including a comment but not the line break. */
  start: number
  end: number
}

const LINE = /^[ \t]*(\w+)[ \t]+(\S.*)$/dgm

/** A power's path in a powerset, with the lines about this power that follow it, down to the next blank line. */
const LISTED_POWER = /^[ \t]*powers?[ \t]+\S[^\n]*(?:\n[^\S\n]*\S[^\n]*)*/gim

const blankOut = (text: string) => text.replace(/[^\n]/g, ' ')

/** Replaces the blocks inside a block with blanks, so that all positions stay the same. */
function withoutInnerBlocks(block: string): string {
  const [outer, ...inner] = wholeText(block).pairs
  if (!outer) return ''
  let own = blankOut(block.slice(0, outer.open + 1))
  for (const { open, close } of inner) {
    if (open < own.length || close > outer.close) continue
    const header = block.lastIndexOf('\n', trimEnd(block, own.length, open) - 1) + 1
    own += block.slice(own.length, header)
    own += blankOut(block.slice(own.length, close + 1))
  }
  return own + block.slice(own.length, outer.close)
}

function listOwnLines(block: string): OwnLine[] {
  const own = withoutInnerBlocks(block).replace(LISTED_POWER, blankOut)
  return Array.from(own.matchAll(LINE)).flatMap(({ 0: line, 1: key = '', 2: rest = '', index, indices }) => {
    const from = indices?.[2]?.[0] ?? index
    const value = stripLineComments(rest).trimEnd()
    if (!value) return []
    return { key: key.toLowerCase(), value, from, to: from + value.length, start: index, end: index + line.length }
  })
}

/**
 * Finds the line that sets a field. The first of the keys that occurs in the block counts, and if it occurs several
 * times, its last line.
 */
function findLine(lines: readonly OwnLine[], keys: readonly string[]): OwnLine | undefined {
  return keys.map(key => lines.findLast(line => line.key === key.toLowerCase())).find(Boolean)
}

/**
 * Reads values from the lines of a block, as they are written there. Several keys are names of the same field, the
 * preferred one first.
 */
export function readOwnLines(block: string): (keys: readonly string[]) => string | undefined {
  const lines = listOwnLines(block)
  return keys => findLine(lines, keys)?.value
}

const KEY_WIDTH = 20

/**
 * Sets the value of a field. Adds a line if there is none, and removes all lines of the field if there is no value. The
 * rest of the block stays as it is.
 */
export function setOwnLine(block: string, keys: readonly string[], value: string | undefined): string {
  const lines = listOwnLines(block)
  const line = findLine(lines, keys)
  if (value === undefined) {
    const names = keys.map(key => key.toLowerCase())
    return lines
      .filter(({ key }) => names.includes(key))
      .reduceRight((text, { start, end }) => text.slice(0, start) + text.slice(end).replace(/^\r?\n/, ''), block)
  }
  if (line) return block.slice(0, line.from) + value + block.slice(line.to)

  // A new line goes after the first lines of the block, before the first gap.
  const last = lines.find(({ end }, index) => lines[index + 1]?.start !== block.indexOf('\n', end) + 1)
  const at = last?.end ?? (wholeText(block).pairs[0]?.open ?? 0) + 1
  const added = withLineEndsOf(block, `\n\t${(keys[0] ?? '').padEnd(KEY_WIDTH)} ${value}`)
  return block.slice(0, at) + added + block.slice(at)
}
