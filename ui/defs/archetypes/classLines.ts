import { oneLine } from '../text/defText.ts'

export const UNQUOTED_CLASS_HEADER_KEYS: readonly string[] = [
  'AllowedOrigins',
  'SpecialRestrictions',
  'ConnectHpAndStatus',
]

/** Whether a value is written without quotes, as flags, numbers and lists are. */
const isBare = (key: string, value: string) =>
  /^(?:kTrue|kFalse|-?\d+(?:\.\d+)?|[^"]*,[^"]*|)$/.test(value) || UNQUOTED_CLASS_HEADER_KEYS.includes(key)

/** Writes a line of a class's header. `isQuoted` says whether the stock file has quotes there, if it has the key. */
export function formatClassHeaderLine(key: string, value: string, isQuoted = !isBare(key, value)): string {
  const text = oneLine(value)
  return `\t${key}\t${isQuoted ? `"${text}"` : text}`
}

export const formatTableNumber = (value: unknown): string =>
  typeof value === 'number' && Number.isFinite(value) ? value.toFixed(4) : String(value)

const writtenRows = new WeakMap<readonly unknown[], string>()

/** Remembers the text of each row, since a form writes the same thousand rows at each keystroke. */
export function formatTableValues(values: readonly unknown[]): string {
  const text = writtenRows.get(values) ?? values.map(formatTableNumber).join(',')
  writtenRows.set(values, text)
  return text
}

export const formatAttribTableRow = (attribute: string, values: readonly unknown[]): string =>
  `\t\t${attribute.padEnd(31)}${formatTableValues(values)}`
