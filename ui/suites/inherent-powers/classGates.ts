import { classNameOf } from '#ui/defs/archetypes/archetypeNames.ts'
import { listCanonicalClassNames } from '#ui/export/checks/canonicalClassNames.ts'
import type { SelectOption } from '#ui/kit/form/Select.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import { nameOf } from '#ui/records/recordNames.ts'

/** The name of a class for users: "Arachnos Soldier" for `Class_Arachnos_Soldier`. */
export const classDisplayName = (classGate: string): string => classGate.replace(/^Class_/, '').replaceAll('_', ' ')

/**
 * Returns the classes that a mechanic can be for: the game's, then the user's own, by the names in their class files.
 * An own class with the name of a stock class is left out, because the game finds only the stock one.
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
