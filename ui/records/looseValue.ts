/** Functions for records from files and the store, in which any value may be missing, null or of another type. */

/** Returns a value as text. Anything but a text, a number, true or false becomes empty text. */
export function textOf(value: unknown): string {
  if (typeof value === 'string') return value
  return typeof value === 'boolean' || (typeof value === 'number' && !Number.isNaN(value)) ? String(value) : ''
}

/** Returns the items of a list; none if it is missing or no list. */
export const listOf = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list.filter(item => item != null) : []

/** Returns the texts in a list; none if the value is no list. */
export const textsOf = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter(item => typeof item === 'string') : []

const DECIMAL = /^\s*[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?\s*$/i

export function toNumberOr<Fallback>(value: unknown, fallback: Fallback): number | Fallback {
  const number = typeof value === 'string' && DECIMAL.test(value) ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback
}

type Fields = Readonly<Record<string, unknown>>

/** Whether a value is a record: an object, but no list. */
export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Returns the fields of a record; none if the value is no record. */
export const fieldsOf = (value: unknown): Fields => (isFields(value) ? { ...value } : {})

/** Returns a text, or the fallback if it is missing. An emptied text stays empty. */
export const toText = (value: unknown, fallback = ''): string => (value == null ? fallback : textOf(value))

/** Returns a number, or the fallback if it is missing or emptied. */
export const toNumber = (value: unknown, fallback = 0): number =>
  toNumberOr(typeof value === 'boolean' ? Number(value) : value, fallback)

export function toBool(value: unknown, fallback = false): boolean {
  if (typeof value === 'boolean') return value
  return value === 'true' || (value === 'false' ? false : fallback)
}
