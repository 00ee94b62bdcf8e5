import { fieldsOf, textOf, toNumberOr } from './looseValue.ts'

/** One tile of the profile's overview. */
export interface DashboardWidget {
  id: string
  type: string
  position: number
  /** Shown unless it is false. */
  enabled?: boolean
  config?: {
    /** The rows that a list shows. */
    maxItems?: number
    /** The chosen value of each filter. */
    filters?: Readonly<Record<string, string>>
  }
}

/** A named choice of the tiles that the profile's overview shows. */
export interface DashboardLayout {
  name: string
  widgets: DashboardWidget[]
  isDefault: boolean
}

/** A stored layout, whatever an imported file or an older program left out of it. */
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
