import { fieldsOf, isFields, textOf, toNumberOr } from './looseValue.ts'

/** A value of the sort that an empty record has in its place. */
function likeValue(usual: unknown, value: unknown): unknown {
  if (value === undefined) return usual
  if (value === null || usual === null || usual === undefined) return value ?? usual
  if (Array.isArray(usual)) return Array.isArray(value) ? value.filter(item => item != null) : usual
  if (typeof usual === 'string') return textOf(value)
  if (typeof usual === 'number') return toNumberOr(value, usual)
  if (typeof usual === 'boolean') return typeof value === 'boolean' ? value : usual
  return isFields(usual) && isFields(value) ? readLike(usual, value) : usual
}

/**
 * A record as stored by whatever version of the program, or brought along by a backup, in the form that pages rely on:
 * what it lacks, or holds in another form, comes from an empty record of its kind. What that one doesn't know stays.
 */
export function readLike<R extends object>(empty: R, stored: object): R {
  const given = fieldsOf(stored)
  const known = Object.entries(empty).map(([field, usual]) => [field, likeValue(usual, given[field])])
  return { ...empty, ...given, ...Object.fromEntries(known) }
}

/** The same for a list inside a record. */
export const readListLike = <R extends object>(empty: () => R, list: readonly unknown[]): R[] =>
  list.filter(isFields).map(item => readLike(empty(), item))
