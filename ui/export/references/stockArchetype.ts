import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { listLoadedArchetypes } from '#ui/reference/archetypeCatalog.ts'

const keyOf = (name: string | undefined) => sanitizeIdentifier(name).toLowerCase()

/** Whether a text means a class that the game brings along, by its plain name or as files write it: `Class_Blaster`. */
export const isStockArchetype = (name: string) =>
  listLoadedArchetypes().some(({ id, displayName, header }) =>
    [id, displayName, header.Name].some(known => keyOf(known) === keyOf(name)),
  )

/** Whether the game has powersets in a category. Always true until its classes are loaded, because it might. */
export function isStockCategory(category: string): boolean {
  const classes = listLoadedArchetypes()
  const known = classes.flatMap(({ header }) => [header.PrimaryCategory, header.SecondaryCategory])
  return classes.length === 0 || known.some(name => keyOf(name) === keyOf(category))
}

/**
 * Whether others can mean a record by its display name. Not so for a copy of a stock class that is still called
 * "Blaster": that name means the game's own class.
 */
export const isKnownAsShown = (entityType: string, displayName: string): boolean =>
  entityType !== 'Archetype' || !isStockArchetype(displayName)
