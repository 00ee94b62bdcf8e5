import type { EntityType } from '#ui/records/entityRecord.ts'
import { listArchetypes, loadArchetypeCatalog } from './archetypeCatalog.ts'

/** Names as the game's files have them, in small letters: `blaster_ranged.archery.aim`, `class_blaster`. */
export type StockNames = ReadonlySet<string>

async function listClasses() {
  await loadArchetypeCatalog()
  return listArchetypes().map(({ header }) => header.Name ?? '')
}

/** The paths of all powers, and of the sets that hold them. */
async function listPowers() {
  const { CANONICAL_POWER_PATHS } = await import('./canonicalPowers.ts')
  return CANONICAL_POWER_PATHS.flatMap(({ path }) => [path, path.slice(0, path.lastIndexOf('.'))])
}

const LISTS: ReadonlyMap<string, () => Promise<Iterable<string>>> = new Map<
  EntityType,
  () => Promise<Iterable<string>>
>([
  ['Archetype', listClasses],
  ['Powerset', listPowers],
  ['TemporaryPower', listPowers],
  ['InherentPower', listPowers],
  ['IncarnatePower', listPowers],
  ['Inspiration', listPowers],
  ['Salvage', async () => (await (await import('./crafting/salvageIndex.ts')).loadSalvageIndex()).byName.keys()],
  [
    'Recipe',
    async () =>
      (await (await import('./crafting/recipeReferenceLibrary.ts')).loadRecipeReferenceLibrary()).byName.keys(),
  ],
])

let loaded: ReadonlyMap<string, StockNames> = new Map()

/** What the game has of the type of a record. The lists are long, and only whoever asks waits for them. */
export async function loadStockNames(entityType: string): Promise<StockNames> {
  const known = loaded.get(entityType)
  if (known) return known
  const names = new Set(Array.from((await LISTS.get(entityType)?.()) ?? [], name => name.toLowerCase()))
  loaded = new Map([...loaded, [entityType, names]])
  return names
}

/** All that has been loaded by now. It is another object as soon as there is more. */
export const loadedStockNames = (): ReadonlyMap<string, StockNames> => loaded
