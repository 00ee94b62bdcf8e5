import type { DashboardLayout, DashboardWidget } from '#ui/records/dashboardLayout.ts'

export const DEFAULT_MAX_ITEMS = 5

const DEFAULT_WIDGET_TYPES = ['stats', 'recent_powersets', 'recent_archetypes']

/** What is shown while there is no layout. */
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

/** A name that no layout has, whatever its letter case. */
export function suggestLayoutName(layouts: readonly DashboardLayout[], base = 'Layout'): string {
  const taken = new Set(layouts.map(({ name }) => name.trim().toLowerCase()))
  let number = layouts.length + 1
  while (taken.has(`${base} ${number}`.toLowerCase())) number += 1
  return `${base} ${number}`
}

/** The first layout is the default one. */
export const newDashboardLayout = (layouts: readonly DashboardLayout[], name = ''): DashboardLayout => ({
  name: name.trim() || suggestLayoutName(layouts),
  widgets: createDefaultWidgets(),
  isDefault: layouts.length === 0,
})

/** The layout that the user has chosen; without a choice the default one, or the first. */
export const currentLayout = <L extends DashboardLayout & { id: string }>(layouts: readonly L[], chosenId = '') =>
  layouts.find(({ id }) => id === chosenId) ?? layouts.find(({ isDefault }) => isDefault) ?? layouts[0]

const inPlace = (widgets: readonly DashboardWidget[]) => widgets.toSorted((one, other) => one.position - other.position)

export const shownWidgets = (widgets: readonly DashboardWidget[]) =>
  inPlace(widgets).filter(({ enabled }) => enabled !== false)

/** The widgets after one was dropped on another one's place. Hidden ones keep theirs beside their neighbours. */
export function reorderDashboardWidgets(
  widgets: readonly DashboardWidget[],
  movedId: string,
  targetId: string,
): DashboardWidget[] {
  const placed = inPlace(widgets)
  const moved = placed.find(({ id }) => id === movedId)
  const target = placed.findIndex(({ id }) => id === targetId)
  if (!moved || target < 0) return placed
  const others = placed.filter(widget => widget !== moved)
  return others.toSpliced(target, 0, moved).map((widget, position) => ({ ...widget, position }))
}

/** A widget that shows another number of rows, and is the same in everything else. */
export const withMaxItems = (widgets: readonly DashboardWidget[], widgetId: string, maxItems: number) =>
  widgets.map(widget => (widget.id === widgetId ? { ...widget, config: { ...widget.config, maxItems } } : widget))

export type WidgetFilters = Readonly<Record<string, string>>

/** The widgets of the picked types with their filters. What a widget had besides those, it keeps. */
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
