import type { StoredContentType } from '#ui/records/contentTypes.ts'
import { listArchetypes, loadArchetypeCatalog } from './archetypeCatalog.ts'

/** Names from the game's files, in small letters: `blaster_ranged.archery.aim`, `class_blaster`. */
export type StockNames = ReadonlySet<string>

async function listClasses() {
  await loadArchetypeCatalog()
  return listArchetypes().map(({ header }) => header.Name ?? '')
}

/** Returns the paths of all stock powers and of their powersets. */
async function listPowers() {
  const canonical = await import('./canonicalPowers.ts')
  await canonical.loadCanonicalPowers()
  return canonical.CANONICAL_POWER_PATHS.flatMap(({ path }) => [path, path.slice(0, path.lastIndexOf('.'))])
}

/** Returns the names of the stock recipes, and of everything that a recipe may make. */
async function listRecipes() {
  const { loadRecipeReferenceLibrary } = await import('./crafting/recipeReferenceLibrary.ts')
  const { recipes, byName } = await loadRecipeReferenceLibrary()
  const made = recipes.flatMap(({ EnhancementReward }) => EnhancementReward || [])
  return [...byName.keys(), ...made, ...(await listPowers())]
}

/** Of these the game has none, or none that this program knows. */
const none = async () => []

const LISTS: Readonly<Record<StoredContentType, () => Promise<Iterable<string>>>> = {
  Archetype: listClasses,
  Powerset: listPowers,
  TemporaryPower: listPowers,
  InherentPower: listPowers,
  IncarnatePower: listPowers,
  Inspiration: listPowers,
  Salvage: async () => (await (await import('./crafting/salvageIndex.ts')).loadSalvageIndex()).byName.keys(),
  Recipe: listRecipes,
  NPC: none,
  Animation: none,
  EnhancementSet: none,
}

const listsByType: ReadonlyMap<string, () => Promise<Iterable<string>>> = new Map(Object.entries(LISTS))

let loaded: ReadonlyMap<string, StockNames> = new Map()

/**
 * Loads all names that the game has for a type of record. The lists are long, so each is only loaded when it is needed.
 */
export async function loadStockNames(entityType: string): Promise<StockNames> {
  const known = loaded.get(entityType)
  if (known) return known
  const names = new Set(Array.from((await listsByType.get(entityType)?.()) ?? [], name => name.toLowerCase()))
  loaded = new Map([...loaded, [entityType, names]])
  return names
}

/** Returns all names that are loaded so far. Whenever more are loaded, it is a new object. */
export const loadedStockNames = (): ReadonlyMap<string, StockNames> => loaded
