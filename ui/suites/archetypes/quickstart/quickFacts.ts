import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'

const LAST = LEVEL_COUNT - 1

/** The value at an index. After the end of a list its last value holds. */
const valueAt = (values: readonly number[] | undefined, index: number) => {
  const value = values?.[Math.min(index, values.length - 1)]
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined
}

const modTableValueAt = ({ modTables }: ArchetypeCatalogEntry, table: string, index: number) =>
  valueAt(modTables.find(({ name }) => name === table)?.values, index)

export interface QuickFacts {
  firstHp: number | undefined
  lastHp: number | undefined
  /** Relative to the melee damage of a Blaster, by which the game measures all classes. */
  meleeDamage: number | undefined
  rangedDamage: number | undefined
}

/** Returns the numbers that tell classes apart. */
export function quickFactsOf(entry: ArchetypeCatalogEntry, blaster: ArchetypeCatalogEntry | undefined): QuickFacts {
  const measure = blaster && Math.abs(modTableValueAt(blaster, 'Melee_Damage', LAST) ?? 0)
  const modifier = (table: string) => {
    const value = modTableValueAt(entry, table, LAST)
    return measure && value !== undefined ? Math.abs(value) / measure : undefined
  }
  const hitPoints = entry.attribTables.AttribMaxTable?.HitPoints
  return {
    firstHp: valueAt(hitPoints, 0),
    lastHp: valueAt(hitPoints, LAST),
    meleeDamage: modifier('Melee_Damage'),
    rangedDamage: modifier('Ranged_Damage'),
  }
}
