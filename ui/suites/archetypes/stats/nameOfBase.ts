import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'

/** What a class is built on, in the middle of a sentence. An imported class is its own base. */
export const nameOfBase = ({ id }: ArchetypeCatalogEntry): string => id || 'the imported class'
