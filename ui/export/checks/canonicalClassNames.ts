import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'

/** The classes that a power can be kept for, as files write them: `Class_Blaster`. */
export const listCanonicalClassNames = (): string[] =>
  listArchetypes()
    .flatMap(({ header }) => header.Name || [])
    .toSorted()
