import { listOf, textOf } from '#ui/records/looseValue.ts'
import { oneLine, quoteDefPath } from './defText.ts'

/** One line of a definition block: its key, and the text for it. Without a text the line isn't written. */
export type BlockRow<R> = readonly [key: string, text: (record: R) => string | undefined]

/** How the lines of a block are indented and padded. Kinds of files differ in this on purpose. */
export interface LineForm {
  /** The width that keys are padded to; 0 for no padding. */
  readonly keyWidth: number
  /** 1 for the lines of a block, 2 for those of a block inside it. */
  readonly tabs?: number
}

export const whenSet = (value: string | null | undefined): string | undefined =>
  (textOf(value).trim() && value) || undefined

export const pathWhenSet = (value: string | null | undefined): string | undefined =>
  whenSet(value) && quoteDefPath(value)

export const whenPositive = (value: number | null | undefined): string | undefined =>
  value && value > 0 ? String(value) : undefined

export const writeLine = (key: string, text: string, { keyWidth, tabs = 1 }: LineForm): string =>
  `${tabs === 1 ? '\t' : '\t\t'}${oneLine(key).padEnd(keyWidth)} ${oneLine(text)}\n`

export function writeRows<R>(rows: readonly BlockRow<R>[], record: R, form: LineForm): string {
  let lines = ''
  for (const [key, textFor] of rows) {
    const text = textFor(record)
    if (text !== undefined) lines += writeLine(key, text, form)
  }
  return lines
}

/** Writes blocks back exactly as they were imported. */
export const writeBlocks = (blocks: readonly (string | null)[] | null | undefined): string =>
  listOf(blocks)
    .map(block => `\n${block}\n`)
    .join('')
