import { REMOVED_CLASS_HEADER_FIELDS } from '#ui/records/archetypes/stockClass.ts'
import type { StoredContent } from '#ui/records/contentReaders.ts'
import { withoutLines } from '#ui/records/importedText.ts'
import { findBlock } from './writeIntoText.ts'

export type ImportedKind = StoredContent

/**
 * The keywords that begin the block of a kind. An empty list stands for the whole file. Undefined is for kinds whose
 * imports keep their text in another way, or not at all.
 */
const KEYWORDS: Readonly<Record<ImportedKind, readonly string[] | undefined>> = {
  TemporaryPower: ['power'],
  Inspiration: ['power'],
  InherentPower: ['power'],
  IncarnatePower: ['power'],
  NPC: ['npcdef', 'npc'],
  Animation: [],
  Archetype: ['class'],
  Salvage: ['salvage'],
  Recipe: ['detailrecipe'],
  Powerset: undefined,
  EnhancementSet: undefined,
  IncarnateSlot: undefined,
}

const keywordsByKind: ReadonlyMap<string, readonly string[] | undefined> = new Map(Object.entries(KEYWORDS))

/**
 * The keywords of a kind whose imported records are exported into the text they came from; undefined for kinds that are
 * always written anew.
 */
export const importedKeywordsOf = (kind: string): readonly string[] | undefined => keywordsByKind.get(kind)

/** Removes what sells a class in the game's store, since private servers sell nothing. */
const withoutStoreFields = (kind: string, text: string) =>
  kind === 'Archetype' ? withoutLines(text, REMOVED_CLASS_HEADER_FIELDS) : text

/**
 * Whether an animation was read from an effect file. It can also come from JSON, which has its imported text already,
 * or from an older definition.
 */
const isEffectFile = (record: object, text: string) => 'fields' in record && !/^\s*[[{]/.test(text)

/**
 * Adds to a record the text that it was read from, into which its exports are written. Readers also accept blocks that
 * no known keyword opens; those records are written anew.
 */
export function withImportedText(kind: string, record: object, text: string): object {
  const keywords = importedKeywordsOf(kind)
  if ('defFileContent' in record) return record
  const isThere = keywords?.length === 0 ? isEffectFile(record, text) : keywords && findBlock(text, keywords)
  return isThere ? { ...record, importedText: { text: withoutStoreFields(kind, text), reading: record } } : record
}
