import type { ParsedPower } from '#ui/defs/powersets/readPower.ts'
import { parsePowersetDef } from '#ui/defs/powersets/readPowerset.ts'
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import { listSourceBlocks } from '#ui/defs/text/sourceBlocks.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import { importedPower } from '#ui/records/powersets/importedPower.ts'
import { normalizePowerset } from '#ui/records/powersets/normalizePowerset.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { readCanonicalText } from '../canonicalFiles.ts'
import { archetypeCategoryFor } from './powersetCategory.ts'

/**
 * The stock files with the powersets of each class, one for each category. Each is only loaded when it is needed. If
 * several match, the first counts.
 */
export const REFERENCE_ARCHETYPE_POWERSETS: Readonly<Record<string, () => Promise<unknown>>> = import.meta.glob(
  '/src/reference-data/Archetypes/**/*.powersets',
  { query: '?raw', import: 'default' },
)

/** Returns a category as the names of stock files spell it: `Blaster_RANGED` is in `Blaster_Ranged.powersets`. */
export const referencePowersetStem = (category = ''): string =>
  category
    .split('_')
    .map((part, index) => (index === 0 ? part : capitalized(part.toLowerCase())))
    .join('_')

export interface ReferencePowersetText {
  category: string
  stem: string
  text: string
}

const isIn = (category: string, path: string) => path.toLowerCase().startsWith(`${category.toLowerCase()}.`)

/**
 * Returns the powersets of a category on the user's own server, if its definitions were taken. Files there may have any
 * name, and a category may be in several.
 */
async function findTakenText(category: string): Promise<string> {
  const { loadCanonicalPowers } = await import('../canonicalPowers.ts')
  if (!(await loadCanonicalPowers())) return ''
  const { listCanonicalPowersets } = await import('../canonicalPowersets.ts')
  const sets = (await listCanonicalPowersets({ limit: 0 })).filter(({ path }) => isIn(category, path))
  const files = await Promise.all([...new Set(sets.map(({ file }) => file))].map(file => readCanonicalText(file)))
  return files
    .flatMap(text => listSourceBlocks(text, 'PowerSet'))
    .filter(({ name }) => isIn(category, name))
    .map(({ source }) => source)
    .join('\n')
}

/** Returns the text of the stock file with a class's powersets of one type. */
export async function findReferencePowersetText(
  archetype: string,
  slot: string,
): Promise<ReferencePowersetText | null> {
  const category = archetypeCategoryFor(archetype, slot)
  if (!category) return null
  const stem = referencePowersetStem(category)
  const taken = await findTakenText(category)
  if (taken) return { category, stem, text: taken }
  const found = Object.entries(REFERENCE_ARCHETYPE_POWERSETS).find(([path]) => path.endsWith(`/${stem}.powersets`))
  const text = await found?.[1]()
  return typeof text === 'string' ? { category, stem, text } : null
}

/** Adds the stock definition to a power, if there is one: a powerset only lists its powers by name and level. */
async function withStockDefinition(listed: ParsedPower): Promise<ParsedPower> {
  const { loadCanonicalPower } = await import('../loadCanonical.ts')
  const stock = await loadCanonicalPower(listed.powerPath).catch(() => undefined)
  if (!stock) return listed
  const { unlockLevel, level, aiMaxLevel, aiMinRankCon, aiMaxRankCon, minDifficulty, maxDifficulty } = listed
  const place = { unlockLevel, level, aiMaxLevel, aiMinRankCon, aiMaxRankCon, minDifficulty, maxDifficulty }
  return importedPower({ ...stock.model, ...place }, stock.source.sourceBlock)
}

/** Returns the paths of a class's stock powersets of one type, as their file spells them. */
export async function listReferencePowersets(archetype: string, slot: string): Promise<string[]> {
  const found = await findReferencePowersetText(archetype, slot)
  return found ? listDefBlockNames(found.text, 'PowerSet') : []
}

/** Loads one of a class's stock powersets of one type, to start a new one from. Without a path it is the first. */
export async function loadReferencePowerset(archetype: string, slot: string, path?: string): Promise<Powerset | null> {
  const found = await findReferencePowersetText(archetype, slot)
  const set = found && parsePowersetDef(found.text, path)
  if (!set) return null
  const { category } = found
  const sourcePath = `${category}.${set.internalName}`
  return {
    ...normalizePowerset({ ...set, powers: await Promise.all(set.powers.map(withStockDefinition)) }),
    powersetPath: sourcePath,
    categoryKey: category,
    category,
    archetypeTarget: archetype,
    type: slot,
    namingContext: { archetype, style: set.style, categoryKey: category, sourcePath },
  }
}
