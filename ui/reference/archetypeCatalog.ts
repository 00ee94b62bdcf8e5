import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { onceLoaded } from './onceLoaded.ts'
import { loadTaken } from './takenLists.ts'

let catalog: readonly ArchetypeCatalogEntry[] | undefined

/** The made-up classes stay for those that the user's server lacks: archetypes may be based on them. */
async function load() {
  const [{ default: text }, taken = []] = await Promise.all([
    import('#src/reference-data/archetypeCatalog.json?raw'),
    loadTaken('classes'),
  ])
  const shipped: readonly ArchetypeCatalogEntry[] = JSON.parse(text)
  const classes = [...taken, ...shipped.filter(({ id }) => !taken.some(other => other.id === id))]
  catalog = classes.toSorted((one, other) => Number(one.faction === 'Villain') - Number(other.faction === 'Villain'))
}

const loadOnce = onceLoaded(load)

/**
 * Loads the stock classes, a megabyte of tables. Pages that list or write archetypes load them together with their own
 * code; after that, the functions here return at once.
 */
export const loadArchetypeCatalog = (): Promise<void> => loadOnce()

/** Every stock class, heroes first. */
export function listArchetypes(): readonly ArchetypeCatalogEntry[] {
  if (!catalog) throw new Error('The stock classes are not loaded.')
  return catalog
}

/** Returns the stock classes for checks that run on every page; none if no page has loaded them yet. */
export const listLoadedArchetypes = (): readonly ArchetypeCatalogEntry[] => catalog ?? []

export const listHeroArchetypes = () => listArchetypes().filter(({ faction }) => faction === 'Hero')

export const listVillainArchetypes = () => listArchetypes().filter(({ faction }) => faction === 'Villain')

export const getArchetypeById = (id: string): ArchetypeCatalogEntry | undefined =>
  listArchetypes().find(entry => entry.id === id)

/** Finds a class by its plain name, in any letter case. */
export const findArchetypeByDisplayName = (name: string): ArchetypeCatalogEntry | undefined =>
  listArchetypes().find(({ displayName }) => isSameName(displayName, name))
