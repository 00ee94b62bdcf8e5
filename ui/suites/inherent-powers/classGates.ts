import { classNameOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { listCanonicalClassNames } from '#ui/export/checks/canonicalClassNames.ts'
import type { SelectOption } from '#ui/kit/form/Select.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/** `Class_Arachnos_Soldier` reads "Arachnos Soldier". */
export const classDisplayName = (classGate: string): string => classGate.replace(/^Class_/, '').replaceAll('_', ' ')

/**
 * The classes that a mechanic can be for: the game's, then the user's own under the names that their class files have.
 * One that a stock class hides in the game's files is left out.
 */
export function listClassGates(archetypes: readonly ArchetypeRecord[]): SelectOption<string>[] {
  const stock = listCanonicalClassNames()
  const taken = new Set(stock.map(name => name.toLowerCase()))
  const own = archetypes
    .filter(({ name }) => name.trim())
    .map(archetype => ({ value: `Class_${classNameOf(archetype)}`, label: `${nameOf(archetype)} (custom)` }))
    .filter(({ value }) => !taken.has(value.toLowerCase()))
  return [
    ...stock.map(value => ({ value, label: classDisplayName(value) })),
    ...(own.length > 0 ? [{ value: 'own', label: 'Your archetypes', disabled: true }, ...own] : []),
  ]
}
