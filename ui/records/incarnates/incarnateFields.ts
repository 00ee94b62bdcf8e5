import { fieldsOf } from '../looseValue.ts'
import { parseJson } from '../parseJson.ts'

/** Definition keys and their values. Lists and records that were typed into the field editor are kept as such. */
export type IncarnateFields = Record<string, unknown>

/** Other names for definition keys, which forms and older records use. */
export const INCARNATE_FIELD_ALIASES: readonly (readonly [alias: string, key: string])[] = [
  ['type', 'Type'],
  ['target', 'Target'],
  ['entsAffected', 'EntsAffected'],
  ['entsAutoHit', 'EntsAutoHit'],
  ['accuracy', 'Accuracy'],
  ['range', 'Range'],
  ['effectArea', 'EffectArea'],
  ['radius', 'Radius'],
  ['arc', 'Arc'],
  ['rechargeTime', 'RechargeTime'],
  ['enduranceCost', 'EnduranceCost'],
  ['timeToActivate', 'TimeToActivate'],
  ['interruptTime', 'InterruptTime'],
  ['maxTargetsHit', 'MaxTargetsHit'],
  ['icon', 'IconName'],
  ['visualFX', 'VisualFX'],
  ['displayShortHelp', 'DisplayShortHelp'],
  ['displayHelp', 'DisplayHelp'],
  ['displayTargetShortHelp', 'DisplayTargetShortHelp'],
  ['displayTargetHelp', 'DisplayTargetHelp'],
  ['boostsAllowed', 'BoostsAllowed'],
  ['attackTypes', 'AttackTypes'],
  ['modesDisallowed', 'ModesDisallowed'],
]

/**
 * Returns a copy in which values that were given only under an alias are also under the definition key. The aliases
 * stay.
 */
export function applyDefFieldAliases(map: unknown): IncarnateFields {
  const fields: IncarnateFields = { ...fieldsOf(map) }
  for (const [alias, key] of INCARNATE_FIELD_ALIASES) {
    if (Object.hasOwn(fields, alias) && !Object.hasOwn(fields, key)) fields[key] = fields[alias]
  }
  return fields
}

/** Removes the aliases whose definition key exists too, so that a file doesn't have the same line twice. */
export function withoutAliases(fields: IncarnateFields): IncarnateFields {
  const doubled = new Set(
    INCARNATE_FIELD_ALIASES.filter(([, key]) => Object.hasOwn(fields, key)).map(([alias]) => alias),
  )
  return Object.fromEntries(Object.entries(fields).filter(([key]) => !doubled.has(key)))
}

/**
 * Converts a text that was typed as the value of a field: to a yes or no, a number, a list or a record. Any other text
 * stays.
 */
export function coerceFieldValue(text: string): unknown {
  const typed = text.trim()
  if (typed === '') return ''
  if (typed === 'true' || typed === 'false') return typed === 'true'
  if (/^-?\d+(?:\.\d+)?$/.test(typed)) return Number(typed)
  return /^(?:\{.*\}|\[.*\])$/s.test(typed) ? (parseJson(typed) ?? text) : text
}
