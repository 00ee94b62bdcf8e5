import type { Finding } from '#ui/records/finding.ts'
import { toNumberOr } from '#ui/records/looseValue.ts'

/** What a check says about a set, and the path of the field that it is about. */
export interface EnhancementValidationIssue extends Finding {
  field: string
}

/** One rule of a table: what must not be, how bad it is, where, and the words for it. */
export type SetRule = readonly [
  fails: unknown,
  severity: EnhancementValidationIssue['severity'],
  field: string,
  message: string,
]

export const applyRules = (rules: readonly SetRule[]): EnhancementValidationIssue[] =>
  rules.filter(([fails]) => fails).map(([, severity, field, message]) => ({ severity, field, message }))

export const isBlank = (text: string | undefined): boolean => !text?.trim()

/** The text that a name consists of in the game's files. */
export const isSoundName = (name: string): boolean => /^\w+$/.test(name)

/** Whether a number is no level. One that must be there is none when its box was emptied. */
export function isNoLevel(value: number | null, isRequired: 'required' | 'optional'): boolean {
  const level = toNumberOr(value, null)
  return level === null ? isRequired === 'required' : level < 1 || level > 50
}
