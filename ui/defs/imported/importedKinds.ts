import type { StoredContent } from '#ui/records/contentReaders.ts'
import { REMOVED_CLASS_HEADER_FIELDS } from '#ui/records/archetypes/stockClass.ts'
import { withoutLines } from '#ui/records/importedText.ts'
import { findBlock } from './writeIntoText.ts'

export type ImportedKind = StoredContent

/** The words that open the block of a kind; none where the record is the whole file. */
const KEYWORDS: { readonly [T in ImportedKind]?: readonly string[] } = {
  TemporaryPower: ['power'],
  Inspiration: ['power'],
  InherentPower: ['power'],
  IncarnatePower: ['power'],
  NPC: ['npcdef', 'npc'],
  Animation: [],
  Archetype: ['class'],
  Salvage: ['salvage'],
  Recipe: ['detailrecipe'],
}

const keywordsByKind: ReadonlyMap<string, readonly string[]> = new Map(Object.entries(KEYWORDS))

/**
 * The words that open a block of a kind whose records are written into the text that they came with; undefined for the
 * kinds that are written anew.
 */
export const importedKeywordsOf = (kind: string): readonly string[] | undefined => keywordsByKind.get(kind)

/** A server of one's own sells nothing. */
const withoutLeftOut = (kind: string, text: string) =>
  kind === 'Archetype' ? withoutLines(text, REMOVED_CLASS_HEADER_FIELDS) : text

/** Animations also come from JSON, which brings the text of its record along, and from older definitions. */
const isEffectFile = (record: object, text: string) => 'fields' in record && !/^\s*[[{]/.test(text)

/** A record as it was read, with the text that it goes back into. Readers also find blocks that no word opens. */
export function withImportedText(kind: string, record: object, text: string): object {
  const keywords = importedKeywordsOf(kind)
  if ('defFileContent' in record) return record
  const isThere = keywords?.length === 0 ? isEffectFile(record, text) : keywords && findBlock(text, keywords)
  return isThere ? { ...record, importedText: { text: withoutLeftOut(kind, text), reading: record } } : record
}
