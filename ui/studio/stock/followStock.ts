import { findSourceBlock } from '#ui/defs/text/sourceBlocks.ts'
import { standInNoteOf } from '#ui/defs/text/standInNote.ts'
import { readCanonicalText } from '#ui/reference/canonicalFiles.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { loadStock, startFrom } from './openStock.ts'
import { writeStockFields } from './stockFields.ts'

const KEYWORDS = { power: 'Power', powerset: 'PowerSet' }

/** Whether the game's own file is here and has no such block. A made-up file proves nothing. */
async function isGone({ entityType, canonicalRef, canonicalFile }: ChangeRecord): Promise<boolean> {
  const text = await readCanonicalText(canonicalFile).catch(() => '')
  return text !== '' && !standInNoteOf(text) && !findSourceBlock(text, KEYWORDS[entityType], canonicalRef)
}

/**
 * Lays the differences of an override into the block that the game has now. The block that was saved with it may be older,
 * and would bring old values back in fields that nobody has changed. The record stays as it was saved where this program
 * doesn't know the game's own block, or can't write the differences into it. Returns undefined if the game no longer has
 * what the override changes.
 */
export async function followStock(record: ChangeRecord): Promise<ChangeRecord | undefined> {
  const { entityType, diff } = record
  const stock = await loadStock(record).catch(() => undefined)
  if (!stock) return (await isGone(record)) ? undefined : record
  const { fileName, sourceBlock, standInNote } = stock.source
  const isWritable = diff.length > 0 && sourceBlock && writeStockFields(entityType, sourceBlock, diff) !== undefined
  if (standInNote || !isWritable) return record
  return { ...record, canonicalFile: fileName, override: startFrom(stock, record) }
}
