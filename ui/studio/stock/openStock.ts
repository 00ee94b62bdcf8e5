import { parsePowersetDef } from '#ui/defs/powersets/readPowerset.ts'
import { displayTexts } from '#ui/records/displayTexts.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { readCanonicalText } from '#ui/reference/canonicalFiles.ts'
import { type CanonicalSource, loadCanonicalPower, loadCanonicalPowerset } from '#ui/reference/loadCanonical.ts'
import type { ChangeRecord, EntityRef } from '../changes/changeRecord.ts'
import { type Model, resetFieldToCanonical, withField } from '../changes/fieldPaths.ts'
import { readStockFields } from './stockFields.ts'

/** One of the game's powers or powersets, as its block has it. */
interface StockBlock {
  model: Model
  source: CanonicalSource
}

export interface StockEntity extends StockBlock {
  /** What other files say of it. It is shown with the model, and is no part of it. */
  listing: Model
}

/** When a power can be taken stands in the file of its powerset. */
async function readListing(powerPath: string): Promise<Model> {
  const [category = '', set = ''] = powerPath.split('.')
  // Some categories have no such file.
  const text = await readCanonicalText(`${category}.powersets`).catch(() => '')
  const { powers = [] } = parsePowersetDef(text, `${category}.${set}`) ?? {}
  const listed = powers.find(({ referencePath }) => referencePath.toLowerCase() === powerPath.toLowerCase())
  return {
    unlockLevel: listed?.unlockLevel,
    minDifficulty: listed?.minDifficulty,
    maxDifficulty: listed?.maxDifficulty,
  }
}

/** The text that an override is written into is kept with it: the game's files may change. */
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
    // Only the game knows the text of a key. A help made from the name would be taken for it.
    displayShortHelp: isPStringKey(raw.shortHelp) ? '' : raw.shortHelp,
    displayHelp: isPStringKey(raw.help) ? '' : raw.help,
  }
  return { model: withSource({ ...model, ...fields, ...shown }, source.sourceBlock), source }
}

export async function openStock(entity: EntityRef): Promise<StockEntity> {
  const block = await loadStock(entity)
  return { ...block, listing: entity.entityType === 'power' ? await readListing(block.source.canonicalRef) : {} }
}

/** A text for players is two values: the text as the file has it, which is compared, and what is shown for that. */
const pathsOf = (path: string) => (path.endsWith('Raw') ? [path, path.slice(0, -'Raw'.length)] : [path])

/** Takes what a path names over from another model. */
export const takeOver = (from: Model, model: Model, path: string): Model =>
  pathsOf(path).reduce((now, one) => resetFieldToCanonical(from, now, one), model)

/**
 * What the editor and an export begin with. An override is its differences: where the game's files have changed since it was made, they
 * are laid over the new block, because the rest of the old one would be changes that nobody made.
 */
export function startFrom({ model, source }: StockBlock, record: ChangeRecord | undefined): Model {
  if (!record) return model
  const { override, diff } = record
  if (diff.length === 0 || sourceOf(override) === source.sourceBlock) return withSource(override, source.sourceBlock)
  return diff.reduce((edited, { path }) => takeOver(override, edited, path), model)
}
