import { stripLineComments } from '../text/defComments.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import type { DefItem } from './readItems.ts'

/**
 * Returns the comments before and after a block, for a file that has nothing else: an export replaces the whole file.
 * Undefined if there is more than comments around the block.
 */
export function commentsAround(text: string, { start, end }: DefItem): readonly [string, string] | undefined {
  const [before, after] = [text.slice(0, start), text.slice(end)]
  if (stripLineComments(`${before}\n${after}`).trim() !== '') return undefined
  return [before.startsWith(GENERATED_HEADER) ? before : GENERATED_HEADER + before, after]
}
