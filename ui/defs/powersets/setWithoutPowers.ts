import { editedText, removeText } from '../imported/textEdits.ts'
import { stripLineComments } from '../text/defComments.ts'
import { listSourceBlocks } from '../text/sourceBlocks.ts'
import { listPowerReferences } from './powerReferences.ts'

/**
 * Removes `Power` blocks from the block of a powerset, since they are exported to a file of their own. `listed` has the
 * paths that the rest still refers to, in lower case.
 */
export function setWithoutPowers(block: string, isPower: (path: string) => boolean) {
  const powers = listSourceBlocks(block, 'Power').filter(({ name }) => isPower(name))
  const edits = powers.map(({ source }) => {
    const start = block.indexOf(source)
    const edit = removeText(block, start, start + source.length)
    const emptyLines = /^(?:[^\S\n]*\n)*/.exec(block.slice(edit.end))?.[0] ?? ''
    return { ...edit, end: edit.end + emptyLines.length }
  })
  const text = editedText(block, edits)
  const listed = listPowerReferences(stripLineComments(text)).map(({ path }) => path.toLowerCase())
  return { text, listed: new Set(listed) }
}
