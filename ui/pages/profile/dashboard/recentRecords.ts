import type { DashboardWidget } from '#ui/records/dashboardLayout.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { DEFAULT_MAX_ITEMS } from './dashboardLayouts.ts'

export interface Listed {
  readonly id: string
  readonly updated_date: string
}

/**
 * What a record says of itself in one field. A power that was read from a file says how it is activated in the file's
 * word, such as "kClick", and an inherent one keeps that beside the empty field.
 */
export function wordOf(record: object, field: string): string {
  const fields = fieldsOf(record)
  if (field !== 'effectType') return textOf(fields[field])
  return (textOf(fields.effectType) || textOf(fields.powerType)).replace(/^k(?=[A-Z])/, '')
}

/** The records that a widget lists: the newest of those whose fields hold what its filters ask for. */
export function recentRecords<R extends Listed>(
  records: readonly R[],
  { config }: Pick<DashboardWidget, 'config'>,
  isFixed?: boolean,
): R[] {
  const filters = Object.entries(config?.filters ?? {}).filter(([, value]) => value)
  const count = (!isFixed && config?.maxItems) || DEFAULT_MAX_ITEMS
  return newestFirst(records, record => record.updated_date)
    .filter(record => filters.every(([key, value]) => wordOf(record, key) === value))
    .slice(0, count)
}
