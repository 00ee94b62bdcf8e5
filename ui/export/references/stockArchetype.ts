import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { listLoadedArchetypes } from '#ui/reference/archetypeCatalog.ts'

const keyOf = (name: string | undefined) => sanitizeIdentifier(name).toLowerCase()

/** Whether a text means a class that the game brings along, by its plain name or as files write it: `Class_Blaster`. */
export const isStockArchetype = (name: string) =>
  listLoadedArchetypes().some(({ id, displayName, header }) =>
    [id, displayName, header.Name].some(known => keyOf(known) === keyOf(name)),
  )

/** Whether the game itself has sets in a category. It may, as long as no page has loaded its classes. */
export function isStockCategory(category: string): boolean {
  const classes = listLoadedArchetypes()
  const known = classes.flatMap(({ header }) => [header.PrimaryCategory, header.SecondaryCategory])
  return classes.length === 0 || known.some(name => keyOf(name) === keyOf(category))
}

/** A copy of a stock class that is still shown as "Blaster" is not what others mean by that. */
export const isKnownAsShown = (entityType: string, displayName: string): boolean =>
  entityType !== 'Archetype' || !isStockArchetype(displayName)
