import { messageOf } from '#ui/records/messageOf.ts'
import { findBraceFault } from './braceFault.ts'
import { isBlank, withEndOf, withLineEndsOf } from './fileLines.ts'
import { mergeBlocks } from './mergeBlocks.ts'
import { mergeIncludes } from './mergeIncludes.ts'
import { mergeMessages } from './mergeMessages.ts'
import { always, type Replaces } from './replaces.ts'
import { findSharedFile, isIncludeList, isMergedInto } from './sharedFiles.ts'

/**
 * Merges one of our files into an existing one of the same name. Our blocks, entries and keys are added; those that
 * exist are replaced if `replaces` agrees. Everything else stays as it is. Throws if the existing file isn't what its name
 * says, or if the braces of ours don't match.
 */
export function mergeIntoFile(filename: string, theirs: string, ours: string, replaces: Replaces = always): string {
  if (isBlank(theirs) || !isMergedInto(filename)) return ours
  const fault = findBraceFault({ filename, content: ours })
  if (fault) throw new Error(fault)
  const own = withLineEndsOf(theirs, ours)
  const kind = findSharedFile(filename)
  const merge = isIncludeList(filename) ? mergeIncludes : mergeMessages
  try {
    return withEndOf(theirs, kind ? mergeBlocks(theirs, own, kind, replaces) : merge(theirs, own, replaces))
  } catch (cause) {
    const reason = messageOf(cause)
    throw new Error(`The file ${filename} that is already there stays as it is: ${reason}.`, { cause })
  }
}
