/*
 * Reads stored data by first trying it as a mechanic, and only then as a single power on top of
 * the defaults of a new one.
 */
import { readLike } from '../readLike.ts'
import { mechanicFromRecord, type StoredInherentPower, toInherentMechanicRecord } from './inherentMechanicRecord.ts'
import { newInherentPower } from './inherentPower.ts'
import { normalizeMechanicAttribMod } from './mechanics/mechanicAttribMod.ts'

/** Reads a stored inherent power, either a single power or a whole mechanic. */
export function readStoredInherentPower(stored: object): StoredInherentPower {
  const mechanic = mechanicFromRecord(stored)
  // The mechanic is set last, so the one just read wins over whatever readLike took from the
  // stored data.
  if (mechanic) return { ...readLike(toInherentMechanicRecord(mechanic), stored), mechanic }
  const power = readLike(newInherentPower(), stored, true)
  return Array.isArray(power.attribMods)
    ? { ...power, attribMods: power.attribMods.map(normalizeMechanicAttribMod) }
    : power
}
