import { fieldsOf } from '../looseValue.ts'
import type { StatOverrides } from './archetype.ts'
import { isLevelCurve } from './levelCurves.ts'

type Edited = StatOverrides | null

/** Only what the user has set is kept; without any of it there are no overrides at all. */
const kept = (attribBase: Record<string, number>, attribMaxTable: Record<string, number[]>): Edited =>
  Object.keys(attribBase).length + Object.keys(attribMaxTable).length === 0 ? null : { attribBase, attribMaxTable }

const without = <Value>(rows: Record<string, Value>, attribute: string) =>
  Object.fromEntries(Object.entries(rows).filter(([name]) => name !== attribute))

/** Sets a value that holds at every level. Null inherits it again. */
export function setScalar(now: Edited, attribute: string, value: number | null): Edited {
  const { attribBase = {}, attribMaxTable = {} } = now ?? {}
  const edited = value === null ? without(attribBase, attribute) : { ...attribBase, [attribute]: value }
  return kept(edited, attribMaxTable)
}

/** Sets a value for each level. Null inherits them again; what no class file could hold changes nothing. */
export function setCurve(now: Edited, attribute: string, values: readonly number[] | null): Edited {
  if (values && !isLevelCurve(values)) return now
  const { attribBase = {}, attribMaxTable = {} } = now ?? {}
  const edited = values ? { ...attribMaxTable, [attribute]: [...values] } : without(attribMaxTable, attribute)
  return kept(attribBase, edited)
}

/** Stored overrides. What is no list can't be drawn as a curve; whatever else is wrong with them, the checks say. */
export function readStatOverrides(stored: unknown): Edited {
  const { attribBase, attribMaxTable } = fieldsOf(stored)
  const curves = Object.entries(fieldsOf(attribMaxTable)).filter(([, values]) => Array.isArray(values))
  return kept(fieldsOf(attribBase) as Record<string, number>, Object.fromEntries(curves) as Record<string, number[]>)
}
