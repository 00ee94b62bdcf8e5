import type { Finding } from '../finding.ts'
import { textOf } from '../looseValue.ts'
import { hasImportedName } from '../nameInFiles.ts'
import { validateInternalName } from './internalName.ts'

/** An issue that a check finds while a record is being edited, with the path of its field. */
export interface EditorValidationIssue extends Finding {
  severity: 'error' | 'warning'
  field: string
}

export type Fields = Readonly<Record<string, unknown>>

export const error = (field: string, message: string): EditorValidationIssue => ({ severity: 'error', field, message })

export const warning = (field: string, message: string): EditorValidationIssue => ({
  severity: 'warning',
  field,
  message,
})

export const isSet = (value: unknown): boolean => value !== undefined && value !== null

/**
 * Returns a value as a number for the checks. A missing value or a text that is no number becomes NaN, which passes
 * every limit. An emptied field becomes 0, so that it fails where the value must be above 0.
 */
export function numberOf(value: unknown): number {
  if (typeof value === 'number') return Number.isNaN(value) ? 0 : value
  return typeof value === 'string' ? Number(value) : NaN
}

/** A rule for a number of a record. The message gets the value as it is in the record. */
export interface NumberRule {
  severity: EditorValidationIssue['severity']
  field: string
  fails: (value: number, record: Fields) => boolean
  message: (value: string) => string
}

export const notNegative = (field: string, label: string): NumberRule => ({
  severity: 'error',
  field,
  fails: value => value < 0,
  message: () => `${label} cannot be negative.`,
})

export const checkNumbers = (rules: readonly NumberRule[], record: Fields): EditorValidationIssue[] =>
  rules
    .filter(({ field, fails }) => fails(numberOf(record[field]), record))
    .map(({ severity, field, message }) => ({ severity, field, message: message(textOf(record[field])) }))

/** Checks an internal name. One that was imported may have other signs, which its server accepts. */
export function checkName(record: Fields, prefix = ''): EditorValidationIssue[] {
  const result = validateInternalName(textOf(record.name))
  return result.ok || hasImportedName(record) ? [] : [error('name', prefix + result.error)]
}
