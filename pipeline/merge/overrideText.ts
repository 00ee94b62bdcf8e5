import { repeatInBlock } from '#ui/defs/imported/writeIntoText.ts'
import { withLineEndsOf } from '#ui/defs/merge/fileLines.ts'
import { isTuned } from '#ui/defs/merge/isTuned.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isSameText } from '#ui/defs/merge/sameText.ts'
import { findSharedFile } from '#ui/defs/merge/sharedFiles.ts'
import { stripLineComments } from '#ui/defs/text/defComments.ts'
import { withBothChanges } from './changedLines.ts'
import type { OverriddenText, Override } from './earlierDeploys.ts'

/** The key and the text in a line of a string table. A comment may follow. */
const MESSAGE = /^(\s*"?[^\s",]+"?[\s,]+)("(?:\\.|[^"\\\r\n])*"?)/
const messageOf = (line: string) => MESSAGE.exec(line)?.[0] ?? ''
const hasSameMessage = (one: string, other: string) => isSameText(messageOf(one), messageOf(other))
const withMessageOf = (other: string, line: string) => line.replace(MESSAGE, () => messageOf(other))
const withTextOf = (other: string, line: string) =>
  line.replace(MESSAGE, (_, key: string) => key + (MESSAGE.exec(other)?.[2] ?? ''))

const keywordOf = (filename: string) => findSharedFile(filename)?.keyword

/** Makes the changes of an override in a block or line of the server. */
export function overrideText(filename: string, there: string, { text, madeFrom }: Override): string {
  const keyword = keywordOf(filename)
  if (keyword === undefined) return hasSameMessage(there, text) ? there : withTextOf(text, there)
  if (madeFrom !== undefined) return repeatInBlock(there, madeFrom, text, keyword)
  return mergeIntoFile(filename, there, text, () => 'override')
}

/**
 * Restores the overridden fields of a block. Those that somebody has changed since stay as they are, and so does a whole
 * block of a new build.
 */
function restoreFields(there: string, { text, before }: OverriddenText, keyword: string): string {
  const overridden = repeatInBlock(there, before, text, keyword)
  // With what somebody has made of overridden fields, these two differ only in the others.
  const withTheirs = (one: string) => repeatInBlock(one, overridden, there, keyword)
  const [ours, own] = [withTheirs(text), withTheirs(before)]
  if (isSameText(stripLineComments(ours), stripLineComments(own))) return there
  return withBothChanges(withLineEndsOf(there, ours), there, own) ?? repeatInBlock(there, ours, own, keyword)
}

/** Returns a block or line of the server without its overrides. One that no deploy has written stays as it is. */
export function restoreText(filename: string, there: string, overridden: OverriddenText): string {
  const { text, before, isWhole } = overridden
  if (there === text) return before
  if (before === '') return isSameText(there, text) ? before : there
  const keyword = keywordOf(filename)
  if (keyword === undefined) return hasSameMessage(there, text) ? withMessageOf(before, there) : there
  if (!isWhole) return restoreFields(there, overridden, keyword)
  return isSameText(there, text) || isTuned(there, [text], before) ? withLineEndsOf(there, before) : there
}
