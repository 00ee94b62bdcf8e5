import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'

/** The name of a base class for the middle of a sentence. An imported class is its own base, and has no id. */
export const nameOfBase = ({ id }: ArchetypeCatalogEntry): string => id || 'the imported class'
