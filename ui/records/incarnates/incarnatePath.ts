import { sanitizeIdentifier } from '../identifier.ts'

/** Makes the path of a power from its slot and display name: `Incarnate.Judgement.Ion_Judgement`. */
export const buildIncarnatePowerPath = (slot: string, name: string): string =>
  `Incarnate.${sanitizeIdentifier(slot) || 'Slot'}.${sanitizeIdentifier(name) || 'NewPower'}`

/** Returns the path of a power after its slot was renamed. A path that names another slot stays. */
export function pathInRenamedSlot(path: string, from: string, to: string): string {
  const [category, slot, ...rest] = path.split('.')
  return slot === sanitizeIdentifier(from) ? [category, sanitizeIdentifier(to), ...rest].join('.') : path
}

export const isIncarnatePowerPath = (path: string): boolean => /^Incarnate(?:\.[\w'-]+){2,}$/.test(path.trim())

/**
 * The start of the names of a power's archives. It is made from the path, because the tiers of a power share a display
 * name.
 */
export const incarnateZipStem = (power: { powerPath?: string; displayName?: string }): string =>
  `incarnate_${sanitizeIdentifier(power.powerPath || power.displayName) || 'incarnate_power'}`.toLowerCase()
