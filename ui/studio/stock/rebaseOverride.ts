import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import { readCanonicalText } from '#ui/reference/canonicalFiles.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { applyOverride, loadStock } from './openStock.ts'
import { writeStockFields } from './stockFields.ts'

const KEYWORDS = { power: 'Power', powerset: 'PowerSet' }

/** Whether the game no longer has the entity. Only the game's own file can tell, not a made-up one. */
async function isGone({ entityType, canonicalRef, canonicalFile }: ChangeRecord): Promise<boolean> {
  const text = await readCanonicalText(canonicalFile).catch(() => '')
  return text !== '' && !standInNoteOf(text) && !findSourceBlock(text, KEYWORDS[entityType], canonicalRef)
}

/**
 * Applies the differences of an override to the game's present block. The block that was saved with the override may be
 * outdated, and would bring back old values in fields that nobody has changed. Returns the record unchanged if the
 * program doesn't have the game's own block, or can't write the differences into it. Returns undefined if the game no
 * longer has the power or powerset.
 */
export async function rebaseOverride(record: ChangeRecord): Promise<ChangeRecord | undefined> {
  const { entityType, diff } = record
  const stock = await loadStock(record).catch(() => undefined)
  if (!stock) return (await isGone(record)) ? undefined : record
  const { fileName, sourceBlock, standInNote } = stock.source
  const isWritable = diff.length > 0 && sourceBlock && writeStockFields(entityType, sourceBlock, diff) !== undefined
  if (standInNote || !isWritable) return record
  return { ...record, canonicalFile: fileName, override: applyOverride(stock, record) }
}
