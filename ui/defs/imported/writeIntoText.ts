import type { ExportFile } from '#ui/records/exportFile.ts'
import type { ImportedText } from '#ui/records/importedText.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { withLineEndsOf } from '../merge/fileLines.ts'
import { isMergedInto } from '../merge/sharedFiles.ts'
import { withKnownKeys } from '../messages/messageStore.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { changeItems, type SameText } from './changeItems.ts'
import { commentsAround } from './commentsAround.ts'
import { quotedLike } from './lineValues.ts'
import { fitMessages, messagesOf, sameMessages } from './ownMessages.ts'
import { type DefItem, type DefPart, readItems } from './readItems.ts'
import { groupEntries } from './setEntries.ts'
import { editedText, type TextEdit } from './textEdits.ts'

interface Block extends DefItem {
  inside: DefPart
}

const isBlock = (item: DefItem): item is Block => item.inside !== undefined

const blocksIn = ({ items }: DefPart): Block[] =>
  items.filter(isBlock).flatMap(block => [block, ...blocksIn(block.inside)])

const nameOf = ({ inside: { text }, valueStart, valueEnd }: Block) =>
  text.slice(valueStart, valueEnd).replaceAll('"', '')

const wholeFile = (text: string): Block => ({
  key: '',
  start: 0,
  end: text.length,
  valueStart: 0,
  valueEnd: 0,
  inside: readItems(text),
})

/**
 * Finds the block that one of the keywords opens. Of several it is the one with the name, else the first. Without
 * keywords it is the whole text.
 */
export function findBlock(text: string, keywords: readonly string[], name = ''): Block | undefined {
  if (keywords.length === 0) return wholeFile(text)
  const blocks = blocksIn(readItems(text)).filter(({ key }) => keywords.includes(key))
  const block = blocks.find(one => isSameName(lastPathSegment(nameOf(one)), lastPathSegment(name))) ?? blocks[0]
  return block?.key === 'powerset' ? { ...block, inside: groupEntries(block.inside) } : block
}

/** The name in the header of a block or, if there is none, in its `Name` line. */
function titleOf(block: Block): string {
  const { items, text } = block.inside
  const line = items.find(({ key }) => key === 'name')
  return nameOf(block) || (line ? text.slice(line.valueStart, line.valueEnd).replaceAll('"', '') : '')
}

/**
 * Updates the name in a block's header. A path always follows the record's place, except for its letter case; any other
 * name stays unless the user has changed it.
 */
function renameBlock(block: Block, before: Block, after: Block): TextEdit[] {
  const name = nameOf(after)
  const [was, is] = [titleOf(before), titleOf(after)]
  if (name === '' && was !== is && was !== '' && was === nameOf(block)) {
    const old = block.inside.text.slice(block.valueStart, block.valueEnd)
    return [{ start: block.valueStart, end: block.valueEnd, text: quotedLike(old, is) }]
  }
  const isOwnNameSame = lastPathSegment(name) === lastPathSegment(nameOf(before))
  const isKept = isOwnNameSame && (!name.includes('.') || isSameName(name, nameOf(block)))
  if (name === '' || isKept || name === nameOf(block)) return []
  const gap = block.valueStart === block.valueEnd ? ' ' : ''
  const text = after.inside.text.slice(after.valueStart, after.valueEnd)
  return [{ start: block.valueStart, end: block.valueEnd, text: gap + text }]
}

/** The indentation of a block: what stands before its first and its last line alike. */
function indentOf({ inside: { text }, start, end }: Block): string {
  const before = (position: number) => text.slice(text.lastIndexOf('\n', position - 1) + 1, position)
  return before(start).trim() === '' && before(start) === before(end - 1) ? before(start) : ''
}

function writeBlock(source: Block, before: Block, after: Block, isSameText: SameText, isOtherText = false): string {
  const { text } = source.inside
  const changes = changeItems(source.inside, before.inside, after.inside, isSameText, isOtherText)
  const edits = [...renameBlock(source, before, after), ...changes]
  return editedText(
    text,
    edits.map(edit => ({ ...edit, text: withLineEndsOf(text, edit.text) })),
    source.start,
    source.end,
  )
}

/**
 * Makes the differences between two versions of a block in a third one. Everything else in that stays as it is, even if
 * it differs from both.
 */
export function repeatInBlock(text: string, before: string, after: string, keyword: string): string {
  const [block, was, is] = [text, before, after].map(one => findBlock(one, [keyword.toLowerCase()]))
  return block && was && is ? writeBlock(block, was, is, (one, other) => one === other, true) : text
}

/**
 * Writes a block into the text that it was imported from. `before` is what Tessmark writes for the record as it was
 * imported, and `after` what it writes now: only their differences change the imported block. Returns `after` with that
 * block, or undefined if one of the texts lacks it. `isWholeFile` is for a file that no other record writes into.
 */
export function writeIntoBlock(
  source: string,
  before: string,
  after: string,
  keywords: readonly string[],
  isSameText: SameText,
  isWholeFile = false,
): string | undefined {
  const [was, is] = [before, after].map(text => findBlock(text, keywords))
  const block = findBlock(source.replaceAll('\r\n', '\n'), keywords, was && nameOf(was))
  if (!block || !was || !is) return undefined
  const ownComments = isWholeFile ? commentsAround(block.inside.text, block) : undefined
  const [above, below] = ownComments ?? [after.slice(0, is.start) + indentOf(block), after.slice(is.end)]
  return above + writeBlock(block, was, is, isSameText) + below
}

/**
 * Returns the files of an imported record, its own text among them with all changes since. `before` are the files for
 * the record as it was imported.
 */
export function writeIntoText(
  { text, messages }: ImportedText,
  before: readonly ExportFile[],
  after: ExportFile[],
  keywords: readonly string[],
): ExportFile[] {
  const place = after.findIndex(({ content }) => findBlock(content, keywords))
  const [was, file] = [before[place], after[place]]
  const isSameText = sameMessages(messagesOf(before), messagesOf(after), text)
  if (!was || !file) return after
  const isWholeFile = keywords.length > 0 && !file.isFragment && !isMergedInto(file.filename)
  const content = writeIntoBlock(text, was.content, file.content, keywords, isSameText, isWholeFile)
  if (content === undefined) return after
  const written = withKnownKeys({ ...file, content }, text, file.inheritedPStrings)
  return fitMessages(after.with(place, written), messages, messagesOf([...before, ...after]))
}
