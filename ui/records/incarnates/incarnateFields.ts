import { fieldsOf } from '../looseValue.ts'
import { parseJson } from '../parseJson.ts'

/** Definition keys and their values. A list or record that somebody typed into the field editor stays what it is. */
export type IncarnateFields = Record<string, unknown>

/** Keys that forms and older records use, with the definition key that each one stands for. */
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

/** A copy in which each definition key has a value that was given under its alias only. The aliases stay. */
export function applyDefFieldAliases(map: unknown): IncarnateFields {
  const fields: IncarnateFields = { ...fieldsOf(map) }
  for (const [alias, key] of INCARNATE_FIELD_ALIASES) {
    if (Object.hasOwn(fields, alias) && !Object.hasOwn(fields, key)) fields[key] = fields[alias]
  }
  return fields
}

/** The fields without aliases whose definition key is there as well: a file must not say the same thing twice. */
export function withoutAliases(fields: IncarnateFields): IncarnateFields {
  const doubled = new Set(
    INCARNATE_FIELD_ALIASES.filter(([, key]) => Object.hasOwn(fields, key)).map(([alias]) => alias),
  )
  return Object.fromEntries(Object.entries(fields).filter(([key]) => !doubled.has(key)))
}

/** What a text means that was typed as the value of a field: a yes or no, a number, a list or record, or itself. */
export function coerceFieldValue(text: string): unknown {
  const typed = text.trim()
  if (typed === '') return ''
  if (typed === 'true' || typed === 'false') return typed === 'true'
  if (/^-?\d+(?:\.\d+)?$/.test(typed)) return Number(typed)
  return /^(?:\{.*\}|\[.*\])$/s.test(typed) ? (parseJson(typed) ?? text) : text
}
