import type { DashboardLayout, DashboardWidget } from '#ui/records/dashboardLayout.ts'

export const DEFAULT_MAX_ITEMS = 5

const DEFAULT_WIDGET_TYPES = ['stats', 'recent_powersets', 'recent_archetypes']

/** The widgets that are shown while there is no layout. */
export const FALLBACK_DASHBOARD_WIDGETS: readonly DashboardWidget[] = DEFAULT_WIDGET_TYPES.map((type, position) => ({
  id: type,
  type,
  position,
}))

export const createDefaultWidgets = (types: readonly string[] = DEFAULT_WIDGET_TYPES): DashboardWidget[] =>
  types.map((type, position) => ({
    id: `${type}-${position}`,
    type,
    position,
    enabled: true,
    config: { maxItems: DEFAULT_MAX_ITEMS, filters: {} },
  }))

/** Returns a name that no layout has. Upper and lower case count as the same. */
export function suggestLayoutName(layouts: readonly DashboardLayout[], base = 'Layout'): string {
  const taken = new Set(layouts.map(({ name }) => name.trim().toLowerCase()))
  let number = layouts.length + 1
  while (taken.has(`${base} ${number}`.toLowerCase())) number += 1
  return `${base} ${number}`
}

/** Makes a layout. The user's first one becomes the default. */
export const newDashboardLayout = (layouts: readonly DashboardLayout[], name = ''): DashboardLayout => ({
  name: name.trim() || suggestLayoutName(layouts),
  widgets: createDefaultWidgets(),
  isDefault: layouts.length === 0,
})

/** Returns the layout that the user has chosen. Without a choice, it is the default one, or else the first. */
export const currentLayout = <L extends DashboardLayout & { id: string }>(layouts: readonly L[], chosenId = '') =>
  layouts.find(({ id }) => id === chosenId) ?? layouts.find(({ isDefault }) => isDefault) ?? layouts[0]

const sortByPosition = (widgets: readonly DashboardWidget[]) =>
  widgets.toSorted((one, other) => one.position - other.position)

export const shownWidgets = (widgets: readonly DashboardWidget[]) =>
  sortByPosition(widgets).filter(({ enabled }) => enabled !== false)

/** Moves a widget to the place of another one. Hidden widgets stay beside their neighbours. */
export function reorderDashboardWidgets(
  widgets: readonly DashboardWidget[],
  movedId: string,
  targetId: string,
): DashboardWidget[] {
  const placed = sortByPosition(widgets)
  const moved = placed.find(({ id }) => id === movedId)
  const target = placed.findIndex(({ id }) => id === targetId)
  if (!moved || target < 0) return placed
  const others = placed.filter(widget => widget !== moved)
  return others.toSpliced(target, 0, moved).map((widget, position) => ({ ...widget, position }))
}

/** Changes the number of rows that one widget shows. */
export const withMaxItems = (widgets: readonly DashboardWidget[], widgetId: string, maxItems: number) =>
  widgets.map(widget => (widget.id === widgetId ? { ...widget, config: { ...widget.config, maxItems } } : widget))

export type WidgetFilters = Readonly<Record<string, string>>

/** Makes a widget of each type, with its filters. A widget that was there before keeps its other settings. */
export const customizeWidgets = (
  widgets: readonly DashboardWidget[],
  types: readonly string[],
  filtersOf: ReadonlyMap<string, WidgetFilters>,
): DashboardWidget[] =>
  createDefaultWidgets(types).map(created => ({
    ...created,
    config: {
      ...created.config,
      ...widgets.find(({ type }) => type === created.type)?.config,
      filters: filtersOf.get(created.type) ?? {},
    },
  }))
