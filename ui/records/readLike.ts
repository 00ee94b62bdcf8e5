import { isFields, textOf, toNumberOr } from './looseValue.ts'

const withoutGaps = (list: readonly unknown[]) =>
  list.some(item => item == null) ? list.filter(item => item != null) : list

/** A value of the sort that an empty record has in its place. */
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
 * A record as stored by whatever version of the program, or brought along by a backup, in the form that pages rely on:
 * what it lacks, or holds in another form, comes from an empty record of its kind. What that one doesn't know stays.
 * Some kinds tell a number that was emptied, and is null, from one that was never there.
 */
export function readLike<R extends object>(empty: R, stored: object, keepsEmptied = false): R {
  const record = { ...empty, ...stored }
  // Nearly every record is as it should be, and lists read thousands.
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
