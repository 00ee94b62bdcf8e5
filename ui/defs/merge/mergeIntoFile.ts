import { messageOf } from '#ui/records/messageOf.ts'
import { findBraceFault } from './braceFault.ts'
import { isBlank, withLineEndsOf } from './fileLines.ts'
import { type BlockKind, mergeBlocks, namedBlocks } from './mergeBlocks.ts'
import { mergeIncludes } from './mergeIncludes.ts'
import { mergeMessages } from './mergeMessages.ts'
import { always, type Replaces } from './replaces.ts'

/** Many records share a set of these categories, and each exports the set with its own power alone. */
const SHARED_SETS = /^(Inherent|Incarnate|Inspirations|Temporary_Powers)\./i

/** The files that hold what several exports, or the game itself, have put there. */
const SHARED_FILES: readonly (BlockKind & { filename: RegExp })[] = [
  { filename: /\.powers$/i, keyword: 'Power' },
  { filename: /\.powersets$/i, keyword: 'PowerSet', entries: 'Powers', shared: SHARED_SETS },
  { filename: /\.categories$/i, keyword: 'PowerCategory', entries: 'PowerSets', shared: /^/ },
  { filename: /^Salvage\.salvage$/i, keyword: 'Salvage', nameKey: 'Name' },
  { filename: /(?<!_FRAGMENT)\.recipe$/i, keyword: 'DetailRecipe', isSorted: true },
  { filename: /^TrackedSalvage\.def$/i, keyword: 'TrackedSalvage', nameKey: 'SalvageName' },
  { filename: /^boostsets\.def$/i, keyword: 'BoostSet', nameKey: 'Name' },
]

/** The class files of all archetypes, heroes and villains apart. */
const INCLUDE_LIST = /^(villain_)?classes(_FRAGMENT)?\.def$/i
export const isStringTable = (filename: string): boolean => /\.ms$/i.test(filename)

const findSharedFile = (filename: string) => SHARED_FILES.find(file => file.filename.test(filename))

/** Whether a file of this name is added to, instead of being replaced. */
export const isMergedInto = (filename: string): boolean =>
  findSharedFile(filename) !== undefined || INCLUDE_LIST.test(filename) || isStringTable(filename)

/** The blocks of a file that a merge replaces as a whole, by their names in small letters: lists only grow. */
export function listWholeBlocks(filename: string, text: string): ReadonlyMap<string, string> {
  const kind = findSharedFile(filename)
  const blocks = kind ? [...namedBlocks(text, kind)] : []
  return new Map(blocks.filter(([name]) => !kind?.shared?.test(name)))
}

/**
 * What a file becomes when one of ours has the same name: our blocks, entries and keys are added, or replace those that
 * are there as far as `replaces` agrees. Everything else stays as it stands. Throws when the file cannot be read as what
 * its name says, or when ours is broken.
 */
export function mergeIntoFile(filename: string, theirs: string, ours: string, replaces: Replaces = always): string {
  if (isBlank(theirs) || !isMergedInto(filename)) return ours
  const fault = findBraceFault({ filename, content: ours })
  if (fault) throw new Error(fault)
  const own = withLineEndsOf(theirs, ours)
  const kind = findSharedFile(filename)
  try {
    if (kind) return mergeBlocks(theirs, own, kind, replaces)
    return INCLUDE_LIST.test(filename) ? mergeIncludes(theirs, own) : mergeMessages(theirs, own, replaces)
  } catch (cause) {
    const reason = messageOf(cause)
    throw new Error(`The file ${filename} that is already there stays as it is: ${reason}.`, { cause })
  }
}
