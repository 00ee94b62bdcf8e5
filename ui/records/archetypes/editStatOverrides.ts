import { fieldsOf } from '../looseValue.ts'
import type { StatOverrides } from './archetype.ts'
import { isLevelCurve } from './levelCurves.ts'

type Edited = StatOverrides | null

/** Makes the overrides from the values that the user has set; null if there are none. */
const kept = (attribBase: Record<string, number>, attribMaxTable: Record<string, number[]>): Edited =>
  Object.keys(attribBase).length + Object.keys(attribMaxTable).length === 0 ? null : { attribBase, attribMaxTable }

const without = <Value>(rows: Record<string, Value>, attribute: string) =>
  Object.fromEntries(Object.entries(rows).filter(([name]) => name !== attribute))

/** Sets a value that is the same at every level. Null removes the override, so that the stock class's value returns. */
export function setScalar(now: Edited, attribute: string, value: number | null): Edited {
  const { attribBase = {}, attribMaxTable = {} } = now ?? {}
  const edited = value === null ? without(attribBase, attribute) : { ...attribBase, [attribute]: value }
  return kept(edited, attribMaxTable)
}

/** Sets a value for each level. Null removes the override. Values that a class file can't hold change nothing. */
export function setCurve(now: Edited, attribute: string, values: readonly number[] | null): Edited {
  if (values && !isLevelCurve(values)) return now
  const { attribBase = {}, attribMaxTable = {} } = now ?? {}
  const edited = values ? { ...attribMaxTable, [attribute]: [...values] } : without(attribMaxTable, attribute)
  return kept(attribBase, edited)
}

/**
 * Reads stored overrides. Curves that are no lists are dropped, because they can't be drawn; the checks report
 * everything else.
 */
export function readStatOverrides(stored: unknown): Edited {
  const { attribBase, attribMaxTable } = fieldsOf(stored)
  const curves = Object.entries(fieldsOf(attribMaxTable)).filter(([, values]) => Array.isArray(values))
  return kept(fieldsOf(attribBase) as Record<string, number>, Object.fromEntries(curves) as Record<string, number[]>)
}
