/** Records travel through files and the store: any value in them may be missing, null or of another kind. */

/** A value as text; anything but a text, a number or a yes or no is empty, an emptied number box too. */
export function textOf(value: unknown): string {
  if (typeof value === 'string') return value
  return typeof value === 'boolean' || (typeof value === 'number' && !Number.isNaN(value)) ? String(value) : ''
}

/** The items of a list that may be missing, or anything but a list. */
export const listOf = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list.filter(item => item != null) : []

/** The items of a value that should be a list of texts. */
export const textsOf = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter(item => typeof item === 'string') : []

const DECIMAL = /^\s*[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?\s*$/i

export function toNumberOr<Fallback>(value: unknown, fallback: Fallback): number | Fallback {
  const number = typeof value === 'string' && DECIMAL.test(value) ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback
}

type Fields = Readonly<Record<string, unknown>>

/** Whether a value is a record: neither a list nor nothing. */
export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The fields of a record; anything but a record has none. */
export const fieldsOf = (value: unknown): Fields => (isFields(value) ? { ...value } : {})

/** A text that may be missing. An emptied one stays empty. */
export const toText = (value: unknown, fallback = ''): string => (value == null ? fallback : textOf(value))

/** A number that may be missing or emptied. */
export const toNumber = (value: unknown, fallback = 0): number =>
  toNumberOr(typeof value === 'boolean' ? Number(value) : value, fallback)

export function toBool(value: unknown, fallback = false): boolean {
  if (typeof value === 'boolean') return value
  return value === 'true' || (value === 'false' ? false : fallback)
}
