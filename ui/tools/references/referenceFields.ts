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

/** The top field of the path with a new name wherever the old one stood; nothing else of the record. */
export function renameAt(record: object, path: string, oldName: string, newName: string): Fields {
  const [top = '', ...rest] = fieldsIn(path)
  if (!isFields(record) || !(top in record)) return {}
  return { [top]: replaceIn(record[top], rest, name => (name === oldName ? newName : name)) }
}
