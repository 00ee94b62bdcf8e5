import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { isStockPowerPath } from '#ui/reference/stockPowerPaths.ts'
import { listCanonicalClassNames } from '../canonicalClassNames.ts'
import { clueToPath } from '../../references/clueTo.ts'
import { storedNames } from '../../references/projectNames.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Scope Gate'
const OF_CLASS = { field: 'classGate' }
const OF_POWER = { field: 'powerGate' }

/** Category, set and power. */
export const isPowerPath = (path: string): boolean => /^\w+\.\w+\.\w+$/.test(path)

/** Whether one of the user's own records has what a gate names. */
export const isOwnGate = (gate: string): boolean => storedNames().byPath.has(gate.toLowerCase())

/** What a gate may mean that leads into the project, and to nothing there. */
export const clueToGate = (gate: string): string | undefined => clueToPath(storedNames(), gate)?.clue

export function validateClassGate(classGate: string): ValidationIssue[] {
  const gate = classGate.trim()
  if (!gate)
    return [makeIssue('error', GROUP, 'Archetype-scoped mechanics require a classGate (e.g. Class_Brute).', OF_CLASS)]
  if (!/^Class_\w+$/.test(gate))
    return [makeIssue('error', GROUP, `classGate "${gate}" must be a canonical Class_<n> token.`, OF_CLASS)]
  if (listCanonicalClassNames().includes(gate) || isOwnGate(gate)) return []
  const message = `classGate "${gate}" is neither a class of the game nor one of yours. ${clueToGate(gate) ?? ''}`
  return [makeIssue('warning', GROUP, message.trim(), OF_CLASS)]
}

/** The game has thousands of powers that no list here knows: only what should be the user's own can be missed. */
export function validatePowerGate(powerGate: string): ValidationIssue[] {
  const gate = powerGate.trim()
  if (!gate) {
    const message = 'Powerset-scoped mechanics require a powerGate (full Category.Set.Power path).'
    return [makeIssue('error', GROUP, message, OF_POWER)]
  }
  if (!isPowerPath(gate))
    return [makeIssue('error', GROUP, `powerGate "${gate}" must be a full Category.Set.Power path.`, OF_POWER)]
  const clue = isStockPowerPath(gate) || isOwnGate(gate) ? undefined : clueToGate(gate)
  if (!clue) return []
  return [makeIssue('warning', GROUP, `powerGate "${gate}" leads nowhere. ${clue}`, { ...OF_POWER, powerGate: gate })]
}

type GateCheck = (mechanic: InherentMechanic) => ValidationIssue[]

/** Whoever is meant to receive the mechanic has to be named. */
export const GATE_CHECKS: ReadonlyMap<string, GateCheck> = new Map<string, GateCheck>([
  ['archetype', ({ classGate }) => validateClassGate(classGate)],
  ['powerset', ({ powerGate }) => validatePowerGate(powerGate)],
  ['universal', () => []],
])
