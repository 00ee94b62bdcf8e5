import { displayTexts } from '#ui/records/displayTexts.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isMessageKey } from '#ui/records/messageKeys.ts'
import { type CanonicalSource, loadCanonicalPower, loadCanonicalPowerset } from '#ui/reference/loadCanonical.ts'
import type { ChangeRecord, EntityRef } from '../changes/changeRecord.ts'
import type { DiffEntry } from '../changes/diffEntry.ts'
import { diffFields } from '../changes/diffFields.ts'
import { type Model, resetFieldToCanonical, withField } from '../changes/fieldPaths.ts'
import { readStockFields } from './stockFields.ts'

/** One of the game's powers or powersets, read from its block. */
interface StockBlock {
  model: Model
  source: CanonicalSource
}

export interface StockEntity extends StockBlock {
  /** Values from other files. They are shown with the model, but are not part of it. */
  listing: Model
}

/** Reads the level at which a power becomes available. It is in the file of the power's powerset. */
async function readListing(powerPath: string): Promise<Model> {
  const path = powerPath.slice(0, powerPath.lastIndexOf('.'))
  // Some powers are in no powerset.
  const set = await loadCanonicalPowerset(path).catch(() => undefined)
  const listed = set?.model.powers.find(({ referencePath }) => referencePath.toLowerCase() === powerPath.toLowerCase())
  return {
    unlockLevel: listed?.unlockLevel,
    minDifficulty: listed?.minDifficulty,
    maxDifficulty: listed?.maxDifficulty,
  }
}

/** Keeps the game's block with the model, because the override is written into it and the game's files may change. */
const withSource = (model: Model, sourceBlock: string): Model =>
  withField(model, 'extras', { ...fieldsOf(model.extras), rawSource: sourceBlock })

const sourceOf = (model: Model) => textOf(fieldsOf(model.extras).rawSource)

export async function loadStock({ entityType, canonicalRef }: EntityRef): Promise<StockBlock> {
  const load = entityType === 'power' ? loadCanonicalPower : loadCanonicalPowerset
  const { model, source } = await load(canonicalRef)
  const fields = readStockFields(entityType, source.sourceBlock)
  const raw = {
    name: textOf(fields.displayNameRaw),
    shortHelp: textOf(fields.displayShortHelpRaw),
    help: textOf(fields.displayHelpRaw),
  }
  const shown = {
    ...displayTexts(raw, model.name, source.canonicalRef),
    // The text of a message key is not known here. A help text made from the name would look like the game's own.
    displayShortHelp: isMessageKey(raw.shortHelp) ? '' : raw.shortHelp,
    displayHelp: isMessageKey(raw.help) ? '' : raw.help,
  }
  return { model: withSource({ ...model, ...fields, ...shown }, source.sourceBlock), source }
}

export async function openStock(entity: EntityRef): Promise<StockEntity> {
  const block = await loadStock(entity)
  return { ...block, listing: entity.entityType === 'power' ? await readListing(block.source.canonicalRef) : {} }
}

/**
 * A text for players has two fields: the raw one, which has the text as in the file, and the one that is shown. Both
 * are copied together.
 */
const pathsOf = (path: string) => (path.endsWith('Raw') ? [path, path.slice(0, -'Raw'.length)] : [path])

/** Copies the value at a path from one model into another. */
export const copyField = (from: Model, model: Model, path: string): Model =>
  pathsOf(path).reduce((now, one) => resetFieldToCanonical(from, now, one), model)

const copyFields = (from: Model, model: Model, diff: readonly DiffEntry[]) =>
  diff.reduce((edited, { path }) => copyField(from, edited, path), model)

/** Makes the changes between two states of a model in a third one, which may have changes of its own. */
export const repeatChanges = (before: Model, after: Model, model: Model): Model =>
  copyFields(after, model, diffFields(before, after))

/**
 * Returns the game's model with the record's override applied. If the game's block has changed since the override was
 * saved, only the differences are applied to the new block. The rest of the old block would look like changes that
 * nobody made.
 */
export function applyOverride({ model, source }: StockBlock, record: ChangeRecord | undefined): Model {
  if (!record) return model
  const { override, diff } = record
  if (diff.length === 0 || sourceOf(override) === source.sourceBlock) return withSource(override, source.sourceBlock)
  return copyFields(override, model, diff)
}
