import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { isStockPowerPath } from '#ui/reference/stockPowerPaths.ts'
import { listCanonicalClassNames } from '../archetypes/canonicalClassNames.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Scope Gate'
const OF_CLASS = { field: 'classGate' }
const OF_POWER = { field: 'powerGate' }

/** Category, set and power. */
export const isPowerPath = (path: string): boolean => /^\w+\.\w+\.\w+$/.test(path)

/** A class that the game lacks may well be one of the user's own. */
export function validateClassGate(classGate: string): ValidationIssue[] {
  const gate = classGate.trim()
  if (!gate)
    return [makeIssue('error', GROUP, 'Archetype-scoped mechanics require a classGate (e.g. Class_Brute).', OF_CLASS)]
  if (!/^Class_\w+$/.test(gate))
    return [makeIssue('error', GROUP, `classGate "${gate}" must be a canonical Class_<n> token.`, OF_CLASS)]
  if (listCanonicalClassNames().includes(gate)) return []
  const message = `classGate "${gate}" does not exist in the canonical archetype index. This is only valid when it references an app-created archetype.`
  return [makeIssue('warning', GROUP, message, OF_CLASS)]
}

export function validatePowerGate(powerGate: string): ValidationIssue[] {
  const gate = powerGate.trim()
  if (!gate) {
    const message = 'Powerset-scoped mechanics require a powerGate (full Category.Set.Power path).'
    return [makeIssue('error', GROUP, message, OF_POWER)]
  }
  if (!isPowerPath(gate))
    return [makeIssue('error', GROUP, `powerGate "${gate}" must be a full Category.Set.Power path.`, OF_POWER)]
  if (isStockPowerPath(gate)) return []
  const message = `powerGate "${gate}" is not in the canonical powers index. This is only valid when it references an app-created powerset power.`
  return [makeIssue('warning', GROUP, message, { ...OF_POWER, powerGate: gate })]
}

type GateCheck = (mechanic: InherentMechanic) => ValidationIssue[]

/** Whoever is meant to receive the mechanic has to be named. */
export const GATE_CHECKS: ReadonlyMap<string, GateCheck> = new Map<string, GateCheck>([
  ['archetype', ({ classGate }) => validateClassGate(classGate)],
  ['powerset', ({ powerGate }) => validatePowerGate(powerGate)],
  ['universal', () => []],
])
