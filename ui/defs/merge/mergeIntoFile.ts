import { findBraceFault } from './braceFault.ts'
import { type FileBlock, listFileBlocks } from './fileBlocks.ts'
import { closeLine, isBlank, withLineEndsOf } from './fileLines.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import { mergeEntries } from './mergeEntries.ts'
import { mergeIncludes } from './mergeIncludes.ts'
import { mergeMessages } from './mergeMessages.ts'

/** Many records share a set of these categories, and each exports the set with its own power alone. */
const SHARED_SETS = /^(Inherent|Incarnate|Inspirations|Temporary_Powers)\./i

/** The files that hold what several exports, or the game itself, have put there. */
interface SharedFile {
  keyword: string
  /** The key of the entries that are merged one by one; a block without is replaced as a whole. */
  entriesOf: (blockName: string) => string | undefined
}

const SHARED_FILES = new Map<string, SharedFile>([
  ['.powers', { keyword: 'Power', entriesOf: () => undefined }],
  ['.powersets', { keyword: 'PowerSet', entriesOf: name => (SHARED_SETS.test(name) ? 'Powers' : undefined) }],
  ['.categories', { keyword: 'PowerCategory', entriesOf: () => 'PowerSets' }],
])

/** The class files of all archetypes, heroes and villains apart. */
const INCLUDE_LIST = /classes_FRAGMENT\.def$/i

const extensionOf = (filename: string) => filename.slice(filename.lastIndexOf('.')).toLowerCase()

/** Whether an export adds to a file of this name instead of replacing it. */
export const isMergedInto = (filename: string): boolean =>
  extensionOf(filename) === '.ms' || SHARED_FILES.has(extensionOf(filename)) || INCLUDE_LIST.test(filename)

/**
 * What a file becomes when an export meets one of the same name: our blocks, entries and keys are replaced or added,
 * everything else stays as it stands. Throws when the file cannot be read as what its name says, or when ours is broken.
 */
export function mergeIntoFile(filename: string, theirs: string, ours: string): string {
  const kind = SHARED_FILES.get(extensionOf(filename))
  if (isBlank(theirs) || !isMergedInto(filename)) return ours
  const fault = findBraceFault({ filename, content: ours })
  if (fault) throw new Error(fault)
  const own = withLineEndsOf(theirs, ours)
  try {
    if (kind) return mergeBlocks(theirs, own, kind)
    return INCLUDE_LIST.test(filename) ? mergeIncludes(theirs, own) : mergeMessages(theirs, own)
  } catch (cause) {
    const reason = cause instanceof Error ? cause.message : String(cause)
    throw new Error(`The file ${filename} that is already there stays as it is: ${reason}.`, { cause })
  }
}

const sameWord = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
const textOfBlock = (text: string, { start, end }: FileBlock) => text.slice(start, end)

function mergeBlocks(theirs: string, ours: string, { keyword, entriesOf }: SharedFile): string {
  const present = listFileBlocks(theirs).filter(block => sameWord(block.keyword, keyword))
  const hasOtherText = !isBlank(theirs.replace(/\/\/.*/g, ''))
  if (present.length === 0 && hasOtherText) throw new Error(`it holds no ${keyword} block`)

  const isOurs = theirs.includes(GENERATED_HEADER.trim())
  const own = new Map(listFileBlocks(ours).map(block => [block.name.toLowerCase(), textOfBlock(ours, block)]))
  let merged = ''
  let from = 0
  for (const block of present) {
    const replacement = own.get(block.name.toLowerCase())
    if (replacement === undefined) continue
    own.delete(block.name.toLowerCase())
    const key = entriesOf(block.name)
    if (key && block.isNested) throw new Error(`${block.name} holds more than a list`)
    merged += theirs.slice(from, block.start)
    merged += key ? mergeEntries(textOfBlock(theirs, block), replacement, key, isOurs) : replacement
    from = block.end
  }
  merged += theirs.slice(from)
  return [...own.values()].reduce((text, block) => appendBlock(text, block, withLineEndsOf(theirs, '\n')), merged)
}

function appendBlock(text: string, block: string, lineEnd: string): string {
  const above = closeLine(text)
  const gap = /\n\s*\n$/.test(above) ? '' : lineEnd
  return above + gap + block + lineEnd
}
