/*
 * Derives cautious descriptions of powers from a few of their fields and from their paths. What
 * can't be told becomes "Needs review" or an empty text.
 */
import { textOf } from '#ui/records/looseValue.ts'
import { humanizeFileName, toFiniteNumberOrNull } from './shownValues.ts'

type Fields = Readonly<Record<string, unknown>>

const NOT_KNOWN = 'Needs review'

/** Guesses how an inherent power is activated. */
export function inferInherentBehavior(parsed: Fields, summary: Fields): string {
  const type = (textOf(parsed.effectType) || textOf(parsed.powerType)).toLowerCase()
  const recharge = toFiniteNumberOrNull(parsed.rechargeTime ?? summary.rechargeTime)
  // The order matters: a type that mentions both "auto" and "click" counts as passive. The
  // recharge is a weaker sign and is used when the type says neither: "Toggle" with a recharge of
  // 10 gives "Likely activated power".
  if (/passive|auto/.test(type)) return 'Likely passive / always-on'
  if (type.includes('click')) return 'Likely activated click'
  if (textOf(summary.target).toLowerCase() === 'kcaster' && recharge === 0) return 'Likely passive / always-on'
  return recharge !== null && recharge > 0 ? 'Likely activated power' : NOT_KNOWN
}

const STANDARD_INCARNATE_SLOTS = ['alpha', 'judgement', 'interface', 'destiny', 'lore', 'hybrid']

export const isStandardSlot = (slot: string): boolean => STANDARD_INCARNATE_SLOTS.includes(slot.trim().toLowerCase())

export function describeIncarnateSlotType(slot: string): string {
  if (!slot) return NOT_KNOWN
  return isStandardSlot(slot) ? 'Standard player slot' : 'Special/custom slot'
}

/** Returns the second part of a power's path, in words. */
export function slotLabelFromPowerPath(path: string): string {
  // A path without a dot gives an empty text, which lets the caller choose its own fallback.
  const [, slot = ''] = path.split('.')
  return humanizeFileName(slot)
}
