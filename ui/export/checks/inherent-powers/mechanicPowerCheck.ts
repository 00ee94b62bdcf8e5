/*
 * Checks the single powers of a mechanic's chain, each by itself: its names, its plain fields, its
 * expressions and then its effects. Each helper returns a list of issues, which is empty if all is
 * well, and the lists are joined in that order. Errors are for values that are missing or can't
 * work, warnings for words and places that are merely unusual. Nothing here compares one power
 * with another.
 */
import { ATTRIB_MOD_ASPECTS, ATTRIB_MOD_STACK_TYPES, ATTRIB_MOD_TYPES } from '#ui/records/attribModEnumerations.ts'
import type { MechanicAttribMod } from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { MECHANIC_POWER_TYPES } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import type { PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'
import { isPowerPath } from './mechanicGates.ts'
import { validateDefExpression } from './validateDefExpression.ts'

/** The fields that every effect must have. */
const ATTRIB_MOD_REQUIRED_FIELDS = ['name', 'aspect', 'attrib', 'target', 'type', 'stackType'] as const

/**
 * Each entry has the key as messages show it, the field of the effect, and the words that pass
 * without a warning.
 */
const USUAL_WORDS = [
  ['Aspect', 'aspect', ATTRIB_MOD_ASPECTS],
  ['Type', 'type', ATTRIB_MOD_TYPES],
  ['StackType', 'stackType', ATTRIB_MOD_STACK_TYPES],
] as const

/**
 * These expressions are optional, so null and empty text pass. Calling validateDefExpression
 * directly would warn that they are empty.
 */
const checkExpression = (expression: string | null, label: string) =>
  expression ? validateDefExpression(expression, label) : []

/** Checks one effect of a power. `index` counts from 0. */
export function validateAttribModFields(mod: MechanicAttribMod, powerLabel: string, index: number): ValidationIssue[] {
  const label = `AttribMod #${index + 1} of "${powerLabel}"`
  const error = (message: string) => makeIssue('error', 'AttribMod Fields', `${label} ${message}`)
  const { type, attrib, requires, magnitudeExpr, reward, suppress } = mod
  // An empty field is reported as missing and then skipped by the check of usual words, so an
  // empty aspect gives one issue and not two. The Suppress lines go past checkExpression on
  // purpose of the result: an empty line in that list does get a warning.
  return [
    ...ATTRIB_MOD_REQUIRED_FIELDS.filter(field => !mod[field]).map(field =>
      error(`is missing required sub-field "${field}".`),
    ),
    ...USUAL_WORDS.filter(([, field, words]) => mod[field] && !words.includes(mod[field])).map(([key, field]) =>
      makeIssue('warning', 'AttribMod Fields', `${label} uses non-standard ${key} "${mod[field]}".`),
    ),
    ...(type === 'kExpression' && !magnitudeExpr ? [error('is Type kExpression but has no MagnitudeExpr.')] : []),
    ...(attrib === 'kGrantPower' && !reward ? [error('grants a power (kGrantPower) but has no Reward target.')] : []),
    ...checkExpression(requires, `${label} Requires`),
    ...checkExpression(magnitudeExpr, `${label} MagnitudeExpr`),
    ...suppress.flatMap(line => validateDefExpression(line, `${label} Suppress`)),
  ]
}

function checkNames({ name, path }: PowerRecord, label: string): ValidationIssue[] {
  const issue = (severity: ValidationIssue['severity'], message: string) => makeIssue(severity, 'Naming', message)
  const noName = name ? [] : [issue('error', `${label} has no name.`)]
  // Stops here without a path, as the checks below would only report the same gap in other words.
  if (!path) return [...noName, issue('error', `Power "${name}" has no full path.`)]

  const [category, set] = path.split('.')
  // Letter case matters. The path "inherent.inherent.spark_buff" has three proper parts and passes
  // isPowerPath, but belongs to neither family and gets the warning.
  const isUsual = category === 'Temporary_Powers' || category === 'Inherent'
  return [
    ...noName,
    ...(isPowerPath(path) ? [] : [issue('error', `${label} path must be Category.Set.Name.`)]),
    ...(isUsual
      ? []
      : [
          issue(
            'warning',
            `${label} is neither Inherent.* nor Temporary_Powers.* — mechanic chains canonically live in those families.`,
          ),
        ]),
    ...(category === 'Inherent' && set !== 'Inherent'
      ? [issue('warning', `${label} should follow the Inherent.Inherent.<Name> convention.`)]
      : []),
  ]
}

function checkFields({ type, numAllowed }: PowerRecord, label: string): ValidationIssue[] {
  const error = (message: string) => makeIssue('error', 'Power Fields', `${label} ${message}`)
  const types = MECHANIC_POWER_TYPES.join(', ')
  // A numAllowed of null means that no cap is set, which is fine for a power in general. Any other
  // value must come to at least 1; the fallback of 0 makes a value that can't be read as a number
  // fail as well.
  return [
    ...(MECHANIC_POWER_TYPES.includes(type) ? [] : [error(`has invalid Type "${type}" (expected one of ${types}).`)]),
    ...(numAllowed === null || toNumberOr(numAllowed, 0) >= 1
      ? []
      : [error(`NumAllowed must be >= 1 for stack counters (got "${numAllowed}").`)]),
  ]
}

/** Checks one power of a chain, with its effects. */
export function validateMechanicPower(power: PowerRecord): ValidationIssue[] {
  const { name, path, attribMods } = power
  // Messages about the power prefer its path, those about its effects prefer its name: 'Power
  // "Inherent.Inherent.A"', but 'AttribMod #1 of "A"'.
  const label = `Power "${path || name}"`
  return [
    ...checkNames(power, label),
    ...checkFields(power, label),
    ...(['buyRequires', 'activateRequires', 'highlightEval'] as const).flatMap(field =>
      checkExpression(power[field], `${label} ${field}`),
    ),
    ...attribMods.flatMap((mod, index) => validateAttribModFields(mod, name || path, index)),
  ]
}
