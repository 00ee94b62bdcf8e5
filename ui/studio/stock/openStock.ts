import { parsePowersetDef } from '#ui/defs/powersets/readPowerset.ts'
import { displayTexts } from '#ui/records/displayTexts.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { readCanonicalText } from '#ui/reference/canonicalFiles.ts'
import { type CanonicalSource, loadCanonicalPower, loadCanonicalPowerset } from '#ui/reference/loadCanonical.ts'
import type { ChangeRecord, EntityRef, OverridableEntityType } from '../changes/changeRecord.ts'
import { type Model, readFieldPath, setFieldPath, withField } from '../changes/fieldPaths.ts'
import { readStockFields } from './stockFields.ts'

/** One of the game's powers or powersets, as the game has it. */
export interface StockEntity {
  model: Model
  source: CanonicalSource
}

/** The text that an override is written into is kept with it: the game's files may change. */
const withSource = (model: Model, sourceBlock: string): Model =>
  withField(model, 'extras', { ...fieldsOf(model.extras), rawSource: sourceBlock })

const sourceOf = (model: Model) => textOf(fieldsOf(model.extras).rawSource)

export async function openStock({ entityType, canonicalRef }: EntityRef): Promise<StockEntity> {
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

/** An edit of a text changes the text as the file has it, and what is shown for that. */
const pathsOf = (path: string) => (path.endsWith('Raw') ? [path, path.slice(0, -'Raw'.length)] : [path])

/**
 * What the editor begins with. An override is its differences: where the game's files have changed since it was made, they
 * are laid over the new block, because the rest of the old one would be changes that nobody made.
 */
export function startFrom({ model, source }: StockEntity, record: ChangeRecord | undefined): Model {
  if (!record) return model
  const { override, diff } = record
  if (diff.length === 0 || sourceOf(override) === source.sourceBlock) return withSource(override, source.sourceBlock)
  return diff
    .flatMap(({ path }) => pathsOf(path))
    .reduce((edited, path) => setFieldPath(edited, path, readFieldPath(override, path)), model)
}

/** What only the powerset's own file says of a power. */
export async function readListing(entityType: OverridableEntityType, canonicalRef: string): Promise<Model> {
  if (entityType === 'powerset') return {}
  const [category = '', set = ''] = canonicalRef.split('.')
  const text = await readCanonicalText(`${category}.powersets`)
  const path = canonicalRef.toLowerCase()
  const listed = parsePowersetDef(text, `${category}.${set}`)?.powers.find(
    power => power.referencePath.toLowerCase() === path,
  )
  const { unlockLevel, minDifficulty, maxDifficulty } = listed ?? {}
  return { unlockLevel, minDifficulty, maxDifficulty }
}
