import { sanitizeIdentifier } from '../identifier.ts'

/** The path that follows from a slot and what players call the power: `Incarnate.Judgement.Ion_Judgement`. */
export const buildIncarnatePowerPath = (slot: string, name: string): string =>
  `Incarnate.${sanitizeIdentifier(slot) || 'Slot'}.${sanitizeIdentifier(name) || 'NewPower'}`

/** The path of a power whose slot goes by another key. One that names another slot anyway stays. */
export function pathInRenamedSlot(path: string, from: string, to: string): string {
  const [category, slot, ...rest] = path.split('.')
  return slot === sanitizeIdentifier(from) ? [category, sanitizeIdentifier(to), ...rest].join('.') : path
}

export const isIncarnatePowerPath = (path: string): boolean => /^Incarnate(?:\.\w+){2,}$/.test(path.trim())

/** What the archives of a power begin with. Display names repeat from tier to tier, and paths don't. */
export const incarnateZipStem = (power: { powerPath?: string; displayName?: string }): string =>
  `incarnate_${sanitizeIdentifier(power.powerPath || power.displayName) || 'incarnate_power'}`.toLowerCase()
