import { textOf, toNumberOr } from '#ui/records/looseValue.ts'

/** Whether a value can be shown. A 0 can. */
export function hasValue(value: unknown): boolean {
  if (typeof value === 'string') return value.trim() !== ''
  return Array.isArray(value) ? value.length > 0 : value != null
}

export const firstPresent = (...values: readonly unknown[]): unknown => values.find(hasValue)

export const firstPresentText = (...values: readonly unknown[]): string => textOf(firstPresent(...values)).trim()

/** Returns a number that may be stored as text, or null if it is none. An emptied value counts as 0. */
export const toFiniteNumberOrNull = (value: unknown): number | null =>
  value === null || value === '' ? 0 : toNumberOr(value, null)

export function formatFieldValue(value: unknown): string {
  if (Array.isArray(value)) return value.map(textOf).join(', ')
  if (typeof value === 'boolean') return value ? 'Yes' : 'No'
  return textOf(value)
}

/** `Blaster_Ranged.powersets` becomes "Blaster Ranged". */
export const humanizeFileName = (text: string): string =>
  text
    .replace(/\.[^./\\]*$/, '')
    .replace(/[_./-]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/(?<!\S)\S/g, letter => letter.toUpperCase())
