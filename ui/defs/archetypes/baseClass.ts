import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { findImportedClass } from './importedClass.ts'

/** Finds a stock class by its id. The catalog of stock classes is large, so callers load it and pass this function. */
export type FindStockClass = (id: string) => ArchetypeCatalogEntry | undefined

/** The class that an archetype takes its tables from: its stock class, or the class that it was imported from. */
export function baseClassOf(
  archetype: Loose<ArchetypeRecord>,
  findStockClass: FindStockClass,
): ArchetypeCatalogEntry | undefined {
  const baseId = textOf(archetype.baseArchetypeId)
  return baseId ? findStockClass(baseId) : findImportedClass(archetype)
}
