import { isFields } from '#ui/records/looseValue.ts'

type Fields = Readonly<Record<string, unknown>>

const fieldsIn = (path: string) => path.replaceAll('[]', '').split('.')

function namesIn(value: unknown, fields: readonly string[]): readonly string[] {
  if (Array.isArray(value)) return value.flatMap(item => namesIn(item, fields))
  const [field, ...rest] = fields
  if (field === undefined) return typeof value === 'string' && value ? [value] : []
  return isFields(value) ? namesIn(value[field], rest) : []
}

/** Every name that stands at a path such as `powers[].animation`. Lists are gone through wherever they come. */
export const namesAt = (record: object, path: string): readonly string[] => namesIn(record, fieldsIn(path))

function replaceIn(value: unknown, fields: readonly string[], change: (name: unknown) => unknown): unknown {
  if (Array.isArray(value)) return value.map(item => replaceIn(item, fields, change))
  const [field, ...rest] = fields
  if (field === undefined) return change(value)
  return isFields(value) && field in value ? { ...value, [field]: replaceIn(value[field], rest, change) } : value
}

/** By what names are compared. The game takes a path in any letter case. */
export const keyOfName = (name: string): string => (name.includes('.') ? name.toLowerCase() : name)

/** The top field of the path with the new names, by the keys of the old ones; nothing else of the record. */
export function renameAt(record: object, path: string, newNames: ReadonlyMap<string, string>): Fields {
  const [top = '', ...rest] = fieldsIn(path)
  if (!isFields(record) || !(top in record)) return {}
  const rename = (name: unknown) => (typeof name === 'string' ? newNames.get(keyOfName(name)) : undefined) ?? name
  return { [top]: replaceIn(record[top], rest, rename) }
}
