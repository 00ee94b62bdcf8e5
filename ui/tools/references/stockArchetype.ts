import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'

const isSameName = (one: string | undefined, other: string) =>
  sanitizeIdentifier(one).toLowerCase() === sanitizeIdentifier(other).toLowerCase()

/** Whether a text means a class that the game brings along, by its plain name or as files write it: `Class_Blaster`. */
export const isStockArchetype = (name: string) =>
  listArchetypes().some(({ id, displayName, header }) =>
    [id, displayName, header.Name].some(known => isSameName(known, name)),
  )

/** A copy of a stock class that is still shown as "Blaster" is not what others mean by that. */
export const isKnownAsShown = (entityType: string, displayName: string): boolean =>
  entityType !== 'Archetype' || !isStockArchetype(displayName)
