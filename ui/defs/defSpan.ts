import { type BracePair, matchBraces } from './defBraces.ts'

/** A stretch of a text with the blocks in it: the whole text or the body of a block, without cutting it out. */
export interface DefSpan {
  readonly text: string
  readonly start: number
  readonly end: number
  readonly pairs: readonly BracePair[]
  /** The first pair that opens inside. */
  readonly firstPair: number
}

export const wholeText = (text: string): DefSpan => ({
  text,
  start: 0,
  end: text.length,
  pairs: matchBraces(text),
  firstPair: 0,
})

export const textOfSpan = ({ text, start, end }: DefSpan): string => text.slice(start, end)
