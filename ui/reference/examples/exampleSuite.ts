import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { importedKeywordsOf, withImportedText } from '#ui/defs/imported/importedKinds.ts'
import type { MadeUp } from '#ui/defs/merge/madeUp.ts'
import { type MessageTexts, textsNamedIn } from '#ui/defs/messages/messageTexts.ts'
import { sourceOfEntry } from '#ui/defs/text/sourceBlocks.ts'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { sanitizeAnimationFileName } from '#ui/records/animations/animationFileName.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { withImportedMessages } from '#ui/records/importedText.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { freeName, nextCopyName } from '#ui/records/nextCopyName.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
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
  /** The texts that came with it. */
  texts?: MessageTexts
}

/** How a kind of content is made from a text that already exists. */
export interface SuiteRow {
  kind: ContentKindName
  acceptedExtensions: readonly string[]
  /** A name as the files of this kind have it. */
  targetPlaceholder: string
  /** The endings of what belongs to it in other files: its level, its texts. */
  companions?: readonly string[]
  /** The words that open its entries in files with several. */
  keywords: readonly string[]
  /** Reads the entry of that name, or the first one; nothing when there is none. Some readers throw and say why. */
  parser: (text: string, targetName?: string | null, options?: ParserOptions) => object | null | undefined
  /** Its reader keeps message keys beside their texts. For others the texts stand in the place of their keys. */
  keepsKeys?: boolean
  /** Gives it what string tables and the lists of categories say of it, and its reader doesn't look for. */
  takesIn?: (parsed: object, texts: MessageTexts, categories: string) => object
  /** The record to store, with its own text, and with those that stand beside it in the whole file. */
  recordOf: (parsed: object, source: string, file: string) => object
  /** Completes the record that a template holds. */
  completeTemplate?: (data: object) => object
  /** Adds what no file says, and only the game's own content tells. */
  placed?: (record: object) => Promise<object>
}

type Stored = EntityRecord

export interface ExampleSuite extends SuiteRow {
  /** What the kind is called. */
  label: string
  /** The page that edits a record of this kind. */
  navigateToEditor: (id: string) => string
  /** The record of a draft made after an entry of a file, for a form that stores it later. */
  draftOf: (parsed: object, rawText: string, options?: ExampleOptions) => object
  /** The very item of a file, with the message keys that it has. */
  importOf: (parsed: object, rawText: string) => object
  /** Stores such an item, with the texts that came with it, what no file has said of it, and the names of the files. */
  createImportEntity: (
    parsed: object,
    rawText: string,
    beside?: { texts?: MessageTexts; madeUp?: MadeUp; importedFiles?: readonly string[] },
  ) => Promise<Stored>
  /** Stores a draft made after an entry of a file. */
  createExampleEntity: (parsed: object, rawText: string, options?: ExampleOptions) => Promise<Stored>
  /** Stores a draft made after a template. */
  createTemplateEntity: (data: object, template: BuiltInTemplate) => Promise<Stored>
}

const NAME_FIELDS: readonly string[] = ['name', 'Name', 'internalName', 'powerPath']

/** The record with another internal name, wherever it says the old one. */
const renamed = (record: object, from: string, to: string): object =>
  Object.fromEntries(
    Object.entries(record).map(([field, value]) => {
      if (field === 'boostSet') return [field, renamed(fieldsOf(value), from, to)]
      return [field, NAME_FIELDS.includes(field) && value === from ? to : value]
    }),
  )

/** The game names some things as no form would let anybody name theirs. Of a path only the last part is looked at. */
const acceptable = (kind: ContentKindName, name: string) =>
  kind === 'Animation'
    ? sanitizeAnimationFileName(name)
    : name.replace(/[^.]*$/, own => sanitizeIdentifier(own).replace(/^(?=\d)/, 'My_'))

/** Two records of one name write over each other's files, so the second one from one source gets a name of its own. */
async function store({ kind, placed }: SuiteRow, read: object, isStock = false): Promise<Stored> {
  const record = (await placed?.(read)) ?? read
  const { storedAs } = CONTENT_KINDS[kind]
  const taken = (await storageManager.list(storedAs)).map(other => namedRecord(storedAs, other).name)
  const { name } = namedRecord(storedAs, record)
  const ownName = isStock ? nextCopyName(name, taken) : freeName(name, taken)
  const stored = await storageManager.create(storedAs, { ...renamed(record, name, ownName) })
  void refreshRecords(storedAs)
  return stored
}

/** A draft that is named like something of the game's would take its place on a server. */
const storeDraft = async (row: SuiteRow, draft: object) =>
  store(row, draft, await isStockDefinition(CONTENT_KINDS[row.kind].storedAs, draft))

const withTexts = (record: object, texts: MessageTexts = new Map()) =>
  texts.size > 0 ? withImportedMessages(record, text => textsNamedIn(text, texts)) : record

export function exampleSuite(row: SuiteRow): ExampleSuite {
  const { word, editPage } = CONTENT_KINDS[row.kind]
  /** Where the text stays with the record, the game's texts are kept in it until somebody writes others. */
  const recordFrom = (parsed: object, text: string, isCopy = importedKeywordsOf(row.kind) !== undefined) => {
    const { name, Name, powerPath } = fieldsOf(parsed)
    const entryName = textOf(powerPath) || textOf(Name) || textOf(name)
    const source = sourceOfEntry(text, row.keywords, entryName)
    const record = row.recordOf(parsed, source, text)
    return withImportedText(row.kind, isCopy ? withOwnTexts(record) : record, source)
  }
  const draftOf: ExampleSuite['draftOf'] = (parsed, rawText, options = {}) => {
    const { sourceType = EXAMPLE_SOURCE_TYPES.localFile, fileName } = options
    const seed = makeReferenceSeed('createFromExampleFile', sourceType, fileName, options)
    const draft = withTexts(recordFrom(parsed, rawText, true), options.texts)
    const { name } = namedRecord(row.kind, draft)
    return withReferenceSeed(renamed(draft, name, acceptable(row.kind, name)), seed)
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
