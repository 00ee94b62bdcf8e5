import type { Finding } from '#ui/records/finding.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'

/** What a check says about a set, and the path of the field that it is about. */
export interface EnhancementValidationIssue extends Finding {
  field: string
}

/** A rule of a check. If its first value is truthy, the rest is reported as an issue. */
export type SetRule = readonly [
  fails: unknown,
  severity: EnhancementValidationIssue['severity'],
  field: string,
  message: string,
]

export const applyRules = (rules: readonly SetRule[]): EnhancementValidationIssue[] =>
  rules.filter(([fails]) => fails).map(([, severity, field, message]) => ({ severity, field, message }))

export const isBlank = (text: string | undefined): boolean => !text?.trim()

/** Whether a name has only letters, digits and underscores. */
export const isValidName = (name: string): boolean => /^\w+$/.test(name)

/** Whether a number isn't a valid level. An empty field is only valid if it is optional. */
export function isInvalidLevel(value: number | null, isRequired: 'required' | 'optional'): boolean {
  const level = toNumberOr(value, null)
  return level === null ? isRequired === 'required' : level < 1 || level > 50
}
