import { getDefFieldOptions } from '#ui/defs/text/defFieldOptions.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { AnyFieldRow } from './fieldRows.ts'

const NUMERIC_KEYS: ReadonlySet<string> = new Set([
  'level',
  'unlocklevel',
  'available',
  'range',
  'rangesecondary',
  'rechargetime',
  'endurancecost',
  'accuracy',
  'radius',
  'arc',
  'ideacost',
  'travelsuppression',
  'interrupttime',
  'timetoactivate',
  'activateperiod',
  'aimaxlevel',
  'aiminrankcon',
  'aimaxrankcon',
  'mindifficulty',
  'maxdifficulty',
])

export const isNumericFieldKey = (key: unknown): boolean => NUMERIC_KEYS.has(textOf(key).toLowerCase())

/** `attackTypes` reads as "attack types". */
export const humanizeFieldKey = (key: unknown): string =>
  (textOf(key) || 'value').replace(/([a-z0-9])(?=[A-Z])/g, '$1 ').toLowerCase()

/** Makes a form row for a field of which only the key is known. With `options`, the row is a choice of one. */
export function fieldOfKey(field: string, options?: readonly string[] | null): AnyFieldRow {
  const catalog = options ? { options, isList: false } : getDefFieldOptions(field)
  const words = { label: field, field }
  if (catalog) return { ...words, control: catalog.isList ? 'tokens' : 'choice', options: catalog.options }
  if (/description|help/i.test(field)) return { ...words, control: 'lines' }
  return isNumericFieldKey(field) ? { ...words, control: 'number', emptyAs: null } : { ...words, control: 'text' }
}
