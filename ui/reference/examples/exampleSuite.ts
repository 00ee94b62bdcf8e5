import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { keepNewDrafts } from '#ui/data/drafts.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { importedKeywordsOf, withImportedText } from '#ui/defs/imported/importedKinds.ts'
import type { MadeUp } from '#ui/defs/merge/madeUp.ts'
import { type MessageTexts, textsNamedIn } from '#ui/defs/messages/messageTexts.ts'
import { sourceOfEntry } from '#ui/defs/text/sourceBlocks.ts'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { withImportedMessages } from '#ui/records/importedText.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { freeName, nextCopyName } from '#ui/records/nextCopyName.ts'
import { acceptedName, namedRecord } from '#ui/records/recordNames.ts'
import { makeReferenceSeed, withReferenceSeed } from '#ui/records/referenceSeed.ts'
import { isStockDefinition } from '../isStockDefinition.ts'
import { type BuiltInTemplate, EXAMPLE_SOURCE_TYPES } from './exampleRecord.ts'
import { withOwnTexts } from './ownTexts.ts'

interface ParserOptions {
  fileName?: string
  sourceType?: string
}

interface ExampleOptions extends ParserOptions {
  sourceRef?: string
  targetName?: string
  /** The texts that were imported with it. */
  texts?: MessageTexts
}

/** How a kind of content is made from the text of a definition file. */
export interface SuiteRow {
  kind: ContentKindName
  acceptedExtensions: readonly string[]
  /** An example of a name in the files of this kind. */
  targetPlaceholder: string
  /** The extensions of further files with data about an entry, such as its level or its texts. */
  companions?: readonly string[]
  /** The keywords at the start of its entries, in files with several kinds. */
  keywords: readonly string[]
  /** Whether each entry has a file of its own. An export replaces that file as a whole. */
  hasOwnFile?: boolean
  /** Shortens the name of a block to that of its record. Without it, the record has the last part of a path. */
  ownNameOf?: (name: string) => string
  /**
   * Reads the entry with that name, or the first one; returns nothing if there is none. Some readers throw an error
   * with the reason.
   */
  parser: (text: string, targetName?: string | null, options?: ParserOptions) => object | null | undefined
  /**
   * Whether its reader stores message keys beside their texts. For other kinds, the texts replace their keys before
   * reading.
   */
  keepsKeys?: boolean
  /** Adds data from string tables and category lists that its reader doesn't look for. */
  takesIn?: (parsed: object, texts: MessageTexts, categories: string) => object
  /** Makes the record to store, with its own text. `file` is the whole file, which may have the texts of its parts. */
  recordOf: (parsed: object, source: string, file: string) => object
  /** Fills in the record of a template. */
  completeTemplate?: (data: object) => object
  /** Adds data that is not in its files, but follows from the game's own content. */
  placed?: (record: object) => Promise<object>
}

type Stored = EntityRecord

export interface ExampleSuite extends SuiteRow {
  /** The name of the kind. */
  label: string
  /** The page that edits a record of this kind. */
  navigateToEditor: (id: string) => string
  /** Makes a draft from an entry of a file, for a form that stores it later. */
  draftOf: (parsed: object, rawText: string, options?: ExampleOptions) => object
  /** Makes the record for an import: the same item as in the file, with its message keys. */
  importOf: (parsed: object, rawText: string) => object
  /**
   * Stores an imported item, with the texts that were imported with it, the fields that no file has set, and the names
   * of the files.
   */
  createImportEntity: (
    parsed: object,
    rawText: string,
    beside?: { texts?: MessageTexts; madeUp?: MadeUp; importedFiles?: readonly string[] },
  ) => Promise<Stored>
  /** Stores a draft made from an entry of a file. */
  createExampleEntity: (parsed: object, rawText: string, options?: ExampleOptions) => Promise<Stored>
  /** Stores a draft made from a template. */
  createTemplateEntity: (data: object, template: BuiltInTemplate) => Promise<Stored>
}

const NAME_FIELDS: readonly string[] = ['name', 'Name', 'internalName', 'powerPath']

/** Replaces the internal name of a record, in every field that has it. */
const renamed = (record: object, from: string, to: string): object =>
  Object.fromEntries(
    Object.entries(record).map(([field, value]) => {
      if (field === 'boostSet') return [field, renamed(fieldsOf(value), from, to)]
      return [field, NAME_FIELDS.includes(field) && value === from ? to : value]
    }),
  )

/** Stores a record under a free name, because two records with the same name would overwrite each other's files. */
async function store({ kind, placed }: SuiteRow, read: object, isStock = false): Promise<Stored> {
  const record = (await placed?.(read)) ?? read
  const { storedAs } = CONTENT_KINDS[kind]
  const taken = (await storageManager.list(storedAs)).map(other => namedRecord(storedAs, other).name)
  const { name } = namedRecord(storedAs, record)
  const isFree = !isStock && freeName(name, taken) === name
  const ownName = isFree ? name : nextCopyName(acceptedName(storedAs, name), taken)
  const stored = keepNewDrafts(() =>
    storageManager.localProvider.create(storedAs, { ...renamed(record, name, ownName) }),
  )
  void refreshRecords(storedAs)
  return stored
}

/**
 * Stores a draft. If the game has something with its name, it gets another, because on a server it would replace the
 * game's.
 */
const storeDraft = async (row: SuiteRow, draft: object) =>
  store(row, draft, await isStockDefinition(CONTENT_KINDS[row.kind].storedAs, draft))

const withTexts = (record: object, texts: MessageTexts = new Map()) =>
  texts.size > 0 ? withImportedMessages(record, text => textsNamedIn(text, texts)) : record

export function exampleSuite(row: SuiteRow): ExampleSuite {
  const { word, editPage } = CONTENT_KINDS[row.kind]
  /**
   * For kinds that keep their imported text, the fields get readable texts instead of the game's message keys. The keys
   * stay in the text until the user writes something else.
   */
  const recordFrom = (parsed: object, text: string, isCopy = importedKeywordsOf(row.kind) !== undefined) => {
    const { name, Name, powerPath, powersetPath } = fieldsOf(parsed)
    const entryName = textOf(powersetPath) || textOf(powerPath) || textOf(Name) || textOf(name)
    const source = sourceOfEntry(text, row.keywords, entryName, row.ownNameOf)
    const record = row.recordOf(parsed, source, text)
    return withImportedText(row.kind, isCopy ? withOwnTexts(record) : record, source)
  }
  const draftOf: ExampleSuite['draftOf'] = (parsed, rawText, options = {}) => {
    const { sourceType = EXAMPLE_SOURCE_TYPES.localFile, fileName } = options
    const seed = makeReferenceSeed('createFromExampleFile', sourceType, fileName, options)
    const draft = withTexts(recordFrom(parsed, rawText, true), options.texts)
    const { name } = namedRecord(row.kind, draft)
    return withReferenceSeed(renamed(draft, name, acceptedName(row.kind, name)), seed)
  }
  return {
    ...row,
    label: word,
    navigateToEditor: id => pagePath(`${editPage}?id=${id}`),
    draftOf,
    importOf: (parsed, rawText) => recordFrom(parsed, rawText),
    createImportEntity: (parsed, rawText, { texts, madeUp, importedFiles } = {}) =>
      store(row, {
        ...withTexts(recordFrom(parsed, rawText), texts),
        ...(madeUp && { madeUp }),
        ...(importedFiles && { importedFiles }),
      }),
    createExampleEntity: (parsed, rawText, options) => storeDraft(row, draftOf(parsed, rawText, options)),
    createTemplateEntity: (data, template) => {
      const seed = makeReferenceSeed('createFromTemplate', EXAMPLE_SOURCE_TYPES.template, template.name, template)
      return storeDraft(row, withReferenceSeed(row.completeTemplate?.(data) ?? data, seed))
    },
  }
}
