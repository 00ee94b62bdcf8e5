import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { findImportedClass } from './importedClass.ts'

/** The catalog of stock classes is large, so whoever writes archetypes loads it and hands in how to ask it. */
export type FindStockClass = (id: string) => ArchetypeCatalogEntry | undefined

/** The class whose tables an archetype has: the stock class that it clones, or the one that it was imported as. */
export function baseClassOf(
  archetype: Loose<ArchetypeRecord>,
  findStockClass: FindStockClass,
): ArchetypeCatalogEntry | undefined {
  const baseId = textOf(archetype.baseArchetypeId)
  return baseId ? findStockClass(baseId) : findImportedClass(archetype)
}
