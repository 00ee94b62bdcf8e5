import { listArchetypes } from '#ui/reference/archetypeCatalog.ts'

/** The game's classes as files write them: `Class_Blaster`. A power can be restricted to one of them. */
export const listCanonicalClassNames = (): string[] =>
  listArchetypes()
    .flatMap(({ header }) => header.Name || [])
    .toSorted()
