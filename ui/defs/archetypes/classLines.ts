import { oneLine } from '../text/defText.ts'

export const UNQUOTED_CLASS_HEADER_KEYS: readonly string[] = [
  'AllowedOrigins',
  'SpecialRestrictions',
  'ConnectHpAndStatus',
]

/** Enumerators, numbers and lists stand without quotes. */
const isBare = (key: string, value: string) =>
  /^(?:kTrue|kFalse|-?\d+(?:\.\d+)?|[^"]*,[^"]*|)$/.test(value) || UNQUOTED_CLASS_HEADER_KEYS.includes(key)

/** A line of a class's header. `isQuoted` is how the stock file has it, where it has the key. */
export function formatClassHeaderLine(key: string, value: string, isQuoted = !isBare(key, value)): string {
  const text = oneLine(value)
  return `\t${key}\t${isQuoted ? `"${text}"` : text}`
}

export const formatTableNumber = (value: unknown): string =>
  typeof value === 'number' && Number.isFinite(value) ? value.toFixed(4) : String(value)

const writtenRows = new WeakMap<readonly unknown[], string>()

/** A form writes its class anew at each keystroke, with the same thousand rows. They are never changed in place. */
export function formatTableValues(values: readonly unknown[]): string {
  const text = writtenRows.get(values) ?? values.map(formatTableNumber).join(',')
  writtenRows.set(values, text)
  return text
}

export const formatAttribTableRow = (attribute: string, values: readonly unknown[]): string =>
  `\t\t${attribute.padEnd(31)}${formatTableValues(values)}`
