import type { StoredContent } from '#ui/records/contentReaders.ts'
import { findBlock } from './writeIntoText.ts'

export type ImportedKind = StoredContent

/** The words that open the block of a kind. */
const KEYWORDS: { readonly [T in ImportedKind]?: readonly string[] } = {
  TemporaryPower: ['power'],
  Inspiration: ['power'],
  InherentPower: ['power'],
  IncarnatePower: ['power'],
  NPC: ['npcdef', 'npc'],
  Salvage: ['salvage'],
  Recipe: ['detailrecipe'],
}

const keywordsByKind: ReadonlyMap<string, readonly string[]> = new Map(Object.entries(KEYWORDS))

/**
 * The words that open a block of a kind whose records are written into the text that they came with; undefined for the
 * kinds that are written anew.
 */
export const importedKeywordsOf = (kind: string): readonly string[] | undefined => keywordsByKind.get(kind)

/** A record as it was read, with the text that it goes back into. Readers also find blocks that no word opens. */
export function withImportedText(kind: string, record: object, text: string): object {
  const keywords = importedKeywordsOf(kind)
  return keywords && findBlock(text, keywords) ? { ...record, importedText: { text, reading: record } } : record
}
