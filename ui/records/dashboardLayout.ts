import { fieldsOf, textOf, toNumberOr } from './looseValue.ts'

/** One tile of the profile's overview. */
export interface DashboardWidget {
  id: string
  type: string
  position: number
  /** Shown unless it is false. */
  enabled?: boolean
  config?: {
    /** The most rows that a list shows. */
    maxItems?: number
    /** The chosen value of each filter. */
    filters?: Readonly<Record<string, string>>
  }
}

/** A named selection of tiles for the profile's overview. */
export interface DashboardLayout {
  name: string
  widgets: DashboardWidget[]
  isDefault: boolean
}

/** Reads a stored layout. Fields that an imported file or an older program left out are filled in. */
export const readDashboardLayout = (stored: Readonly<Record<string, unknown>>): DashboardLayout => ({
  ...stored,
  name: textOf(stored.name),
  widgets: (Array.isArray(stored.widgets) ? stored.widgets : []).map(readWidget),
  isDefault: stored.isDefault === true,
})

function readWidget(stored: unknown, index: number): DashboardWidget {
  const { id, type, position, enabled, config } = fieldsOf(stored)
  const { maxItems, filters } = fieldsOf(config)
  return {
    id: textOf(id) || `${textOf(type)}-${index}`,
    type: textOf(type),
    position: toNumberOr(position, index),
    enabled: enabled !== false,
    config: {
      maxItems: toNumberOr(maxItems, undefined),
      filters: Object.fromEntries(Object.entries(fieldsOf(filters)).map(([key, value]) => [key, textOf(value)])),
    },
  }
}
