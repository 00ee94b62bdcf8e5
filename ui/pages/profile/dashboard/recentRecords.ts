import type { DashboardWidget } from '#ui/records/dashboardLayout.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { DEFAULT_MAX_ITEMS } from './dashboardLayouts.ts'

export interface Listed {
  readonly id: string
  readonly updated_date: string
}

/**
 * Returns the text of a field. Imported powers may have "kClick" for "Click", and inherent powers may have it in
 * `powerType` instead of `effectType`.
 */
export function fieldText(record: object, field: string): string {
  const fields = fieldsOf(record)
  if (field !== 'effectType') return textOf(fields[field])
  return (textOf(fields.effectType) || textOf(fields.powerType)).replace(/^k(?=[A-Z])/, '')
}

/** Returns the newest records that match the filters of a widget. */
export function recentRecords<R extends Listed>(
  records: readonly R[],
  { config }: Pick<DashboardWidget, 'config'>,
  isFixed?: boolean,
): R[] {
  const filters = Object.entries(config?.filters ?? {}).filter(([, value]) => value)
  const count = (!isFixed && config?.maxItems) || DEFAULT_MAX_ITEMS
  return newestFirst(records, record => record.updated_date)
    .filter(record => filters.every(([key, value]) => fieldText(record, key) === value))
    .slice(0, count)
}
