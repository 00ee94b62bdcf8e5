import { parsePowersetDef } from '#ui/defs/powersets/readPowerset.ts'
import type { ParsedPower } from '#ui/defs/powersets/readPower.ts'
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import { capitalized } from '#ui/records/capitalized.ts'
import { importedPower } from '#ui/records/powersets/importedPower.ts'
import { normalizePowerset } from '#ui/records/powersets/normalizePowerset.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { archetypeCategoryFor } from './powersetCategory.ts'

/** One stock file for each category of a class, read when somebody first asks for it. The first that fits is taken. */
export const REFERENCE_ARCHETYPE_POWERSETS: Readonly<Record<string, () => Promise<unknown>>> = import.meta.glob(
  '/src/reference-data/Archetypes/**/*.powersets',
  { query: '?raw', import: 'default' },
)

/** How the stock files spell a category: `Blaster_RANGED` is in `Blaster_Ranged.powersets`. */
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

/** The stock file that a class takes its sets of one kind from. */
export async function findReferencePowersetText(
  archetype: string,
  slot: string,
): Promise<ReferencePowersetText | null> {
  const category = archetypeCategoryFor(archetype, slot)
  if (!category) return null
  const stem = referencePowersetStem(category)
  const found = Object.entries(REFERENCE_ARCHETYPE_POWERSETS).find(([path]) => path.endsWith(`/${stem}.powersets`))
  const text = await found?.[1]()
  return typeof text === 'string' ? { category, stem, text } : null
}

/** A set lists its powers by name and level. What they do is in the stock definitions, as far as those are there. */
async function withStockDefinition(listed: ParsedPower): Promise<ParsedPower> {
  const { loadCanonicalPower } = await import('../loadCanonical.ts')
  const stock = await loadCanonicalPower(listed.powerPath).catch(() => undefined)
  if (!stock) return listed
  const { unlockLevel, level, aiMaxLevel, aiMinRankCon, aiMaxRankCon, minDifficulty, maxDifficulty } = listed
  const place = { unlockLevel, level, aiMaxLevel, aiMinRankCon, aiMaxRankCon, minDifficulty, maxDifficulty }
  return importedPower({ ...stock.model, ...place }, stock.source.sourceBlock)
}

/** The paths of the stock powersets that a class has of one kind, as their file spells them. */
export async function listReferencePowersets(archetype: string, slot: string): Promise<string[]> {
  const found = await findReferencePowersetText(archetype, slot)
  return found ? listDefBlockNames(found.text, 'PowerSet') : []
}

/** A stock powerset that a class has of one kind, to begin a set of one's own with. The first, if none is named. */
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
