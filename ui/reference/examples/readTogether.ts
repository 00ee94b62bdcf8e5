import type { SourceTexts } from '#ui/defs/merge/madeUp.ts'
import { joinTables } from '#ui/defs/merge/mergeMessages.ts'
import { isCategoryList, isIncludeList, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { type MessageTexts, readMessageTexts, withTextsForKeys } from '#ui/defs/messages/messageTexts.ts'
import { listPowerReferences } from '#ui/defs/powersets/powerReferences.ts'
import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { listDefBlocks } from '#ui/defs/text/defBlocks.ts'
import { stripLineComments } from '#ui/defs/text/defComments.ts'
import { withOurKeys } from '#ui/defs/text/keySpelling.ts'
import { fieldsOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { ExampleSuite } from './exampleSuite.ts'

export interface DefFile {
  name: string
  text: string
}

/** An entry that was read from several files together. */
export interface FoundEntry {
  parsed: object
  source: SourceTexts
  texts: MessageTexts
  fileName: string
  /** The names of all files. */
  importedFiles: readonly string[]
}

const join = (files: readonly DefFile[]) => files.map(({ text }) => text).join('\n')

/**
 * Joins the definitions to one text, or only takes the file of the entry if each has one of its own. String tables and
 * lists are joined apart from it, because they only add to the definitions.
 */
function joinFiles(files: readonly DefFile[], hasEntry?: (file: DefFile) => boolean) {
  const tables = files.filter(({ name }) => isStringTable(name))
  const lists = files.filter(({ name }) => isCategoryList(name) || isIncludeList(name))
  const others = files.filter(file => !tables.includes(file) && !lists.includes(file))
  // If only lists were chosen, they are read as definitions, so that the user gets a message about them.
  const chosen = others.length > 0 ? others : lists
  const own = hasEntry && chosen.find(hasEntry)
  const defs = own ? [own] : chosen
  return {
    fileName: defs[0]?.name ?? '',
    source: { defs: join(defs), tables: joinTables(tables.map(({ text }) => text)), lists: join(lists) },
  }
}

/** Sets the level of a power, which is in the block of its powerset. */
function withLevel(parsed: object, defs: string): object {
  const { name, level } = fieldsOf(parsed)
  if (level === undefined || !/^[^\S\r\n]*PowerSet\s/im.test(defs)) return parsed
  const entry = listDefBlocks(stripLineComments(defs), 'PowerSet')
    .flatMap(({ body }) => listPowerReferences(body))
    .find(({ path }) => isSameName(lastPathSegment(path), lastPathSegment(textOf(name))))
  return { ...parsed, level: toNumberOr(entry?.lines.get('Available'), level) }
}

/**
 * Reads the entry with that name, or the first one, with everything that the files have about it; undefined if none has
 * it.
 */
export function readTogether(
  { parser, keepsKeys, takesIn, hasOwnFile }: ExampleSuite,
  files: readonly DefFile[],
  targetName: string | null,
  sourceType: string,
): FoundEntry | undefined {
  const hasEntry = ({ text }: DefFile) => Boolean(parser(withOurKeys(text), targetName))
  const { fileName, source } = joinFiles(files, hasOwnFile ? hasEntry : undefined)
  const texts = readMessageTexts(source.tables)
  const ours = withOurKeys(source.defs)
  const defs = keepsKeys ? ours : withTextsForKeys(ours, texts)
  const parsed = parser(defs, targetName, { fileName, sourceType })
  if (!parsed) return undefined
  const whole = takesIn?.(parsed, texts, source.lists) ?? parsed
  return { parsed: withLevel(whole, defs), source, texts, fileName, importedFiles: files.map(({ name }) => name) }
}
