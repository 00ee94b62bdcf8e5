import { isFields, textOf, toNumberOr } from './looseValue.ts'

const withoutGaps = (list: readonly unknown[]) =>
  list.some(item => item == null) ? list.filter(item => item != null) : list

/** Converts a value to the type that the same field has in an empty record. */
function likeValue(usual: unknown, value: unknown, keepsEmptied: boolean): unknown {
  if (value === undefined) return usual
  if (value === null && typeof usual === 'number' && keepsEmptied) return null
  if (value === null || usual === null || usual === undefined) return value ?? usual
  if (Array.isArray(usual)) return Array.isArray(value) ? withoutGaps(value) : usual
  if (typeof usual === 'string') return textOf(value)
  if (typeof usual === 'number') return toNumberOr(value, usual)
  if (typeof usual === 'boolean') return typeof value === 'boolean' ? value : usual
  return isFields(usual) && isFields(value) ? readLike(usual, value) : usual
}

/**
 * Reads a record that was stored by any version of the program, or comes from a backup, so that pages can rely on its
 * form. Missing fields, and those of another type, are taken from an empty record of the same kind; unknown fields are
 * kept. With `keepsEmptied`, a number that was emptied stays null.
 */
export function readLike<R extends object>(empty: R, stored: object, keepsEmptied = false): R {
  const record = { ...empty, ...stored }
  // Nearly every record is complete, and lists read thousands, so fields are only written if they change.
  for (const [field, usual] of Object.entries(empty)) {
    const value: unknown = Reflect.get(record, field)
    if (value === usual) continue
    const read = likeValue(usual, value, keepsEmptied)
    if (read !== value) Reflect.set(record, field, read)
  }
  return record
}

/** The same for a list inside a record. */
export const readListLike = <R extends object>(empty: () => R, list: readonly unknown[], keepsEmptied = false): R[] =>
  list.filter(isFields).map(item => readLike(empty(), item, keepsEmptied))
