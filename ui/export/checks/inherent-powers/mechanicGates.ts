import type { InherentMechanic } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { isStockPowerPath } from '#ui/reference/stockPowerPaths.ts'
import { clueToPath } from '../../references/clueTo.ts'
import { storedNames } from '../../references/projectNames.ts'
import { listCanonicalClassNames } from '../canonicalClassNames.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Scope Gate'
const OF_CLASS = { field: 'classGate' }
const OF_POWER = { field: 'powerGate' }

/** Whether the path consists of category, set and power. */
export const isPowerPath = (path: string): boolean => /^[\w'-]+(?:\.[\w'-]+){2}$/.test(path)

/** Whether a gate names something in one of the user's own records. */
export const isOwnGate = (gate: string): boolean => storedNames().byPath.has(gate.toLowerCase())

/** Says what may be meant by a gate that should name something in the project but leads nowhere. */
export const clueToGate = (gate: string): string | undefined => clueToPath(storedNames(), gate)?.clue

export function validateClassGate(classGate: string): ValidationIssue[] {
  const gate = classGate.trim()
  if (!gate)
    return [makeIssue('error', GROUP, 'Archetype-scoped mechanics require a classGate (e.g. Class_Brute).', OF_CLASS)]
  if (!/^Class_[\w'-]+$/.test(gate))
    return [makeIssue('error', GROUP, `classGate "${gate}" must be a canonical Class_<n> token.`, OF_CLASS)]
  if (listCanonicalClassNames().includes(gate) || isOwnGate(gate)) return []
  const message = `"${gate}" is neither a class of the game nor one of yours. ${clueToGate(gate) ?? ''}`
  return [makeIssue('warning', GROUP, message.trim(), OF_CLASS)]
}

/**
 * Checks a power gate. There is no full list of the game's thousands of powers, so only a name that should be the
 * user's own can be reported as missing.
 */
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
  return [makeIssue('warning', GROUP, `"${gate}" leads nowhere. ${clue}`, { ...OF_POWER, powerGate: gate })]
}

type GateCheck = (mechanic: InherentMechanic) => ValidationIssue[]

/** The check for each scope: the archetype or power that a mechanic is meant for has to be named. */
export const GATE_CHECKS: ReadonlyMap<string, GateCheck> = new Map<string, GateCheck>([
  ['archetype', ({ classGate }) => validateClassGate(classGate)],
  ['powerset', ({ powerGate }) => validatePowerGate(powerGate)],
  ['universal', () => []],
])
