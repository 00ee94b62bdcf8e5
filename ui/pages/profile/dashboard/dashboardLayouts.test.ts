/*
 * Checks the functions behind the dashboard: how layouts are named and chosen, how widgets are
 * reordered and customized, and which records a widget lists. Several tests share one list of
 * widgets, which works because the functions return new arrays and objects instead of changing
 * their input.
 */
import { expect, test } from 'vitest'
import {
  createDefaultWidgets,
  currentLayout,
  customizeWidgets,
  reorderDashboardWidgets,
  newDashboardLayout,
  shownWidgets,
  suggestLayoutName,
  withMaxItems,
} from './dashboardLayouts.ts'
import { recentRecords } from './recentRecords.ts'

/**
 * The name doubles as the id, so that a test can choose a layout by its name.
 */
const layout = (name: string, isDefault = false) => ({ id: name, name, isDefault, widgets: [] })

// The number starts at one more than the count of layouts and rises while the name is taken. Two
// layouts start at Layout 3, which ' layout 3 ' takes once it is trimmed and in lower case, so
// Layout 4 is next.
test.each([
  [[], 'Layout 1'],
  [['Layout 2', ' layout 3 '], 'Layout 4'],
  [['', 'Other'], 'Layout 3'],
])('beside %j a new layout is called %s', (names, suggested) => {
  const layouts = names.map(name => layout(name))
  expect(suggestLayoutName(layouts)).toBe(suggested)
  // A name of nothing but spaces counts as no name.
  expect(newDashboardLayout(layouts, '  ')).toMatchObject({ name: suggested, isDefault: names.length === 0 })
})

test('without a choice, or with one that is gone, the default layout is shown', () => {
  const layouts = [layout('a'), layout('b', true), layout('c')]
  expect(currentLayout(layouts, 'c')?.name).toBe('c')
  expect(currentLayout(layouts, 'gone')?.name).toBe('b')
  expect(currentLayout([layout('a'), layout('c')])?.name).toBe('a')
  expect(currentLayout([])).toBeUndefined()
})

/**
 * The ids join type and position, as in recent_powersets-2. The hidden NPC widget shows that
 * reordering counts it although the user doesn't see it.
 */
const widgets = createDefaultWidgets(['stats', 'recent_npcs', 'recent_powersets', 'recent_temporary']).map(widget =>
  widget.type === 'recent_npcs'
    ? { ...widget, enabled: false }
    : { ...widget, config: { maxItems: 8, filters: { type: 'Pool' } } },
)
const typesOf = (list: readonly { type: string }[]) => list.map(({ type }) => type.replace('recent_', ''))

// The moved widget gets the index that the target had before the move. Stats goes from 0 to 2, so
// it lands behind the powersets; moved up from 3 to 0, a widget lands before its target. An
// unknown target changes nothing.
test.each([
  ['stats-0', 'recent_powersets-2', ['npcs', 'powersets', 'stats', 'temporary']],
  ['recent_temporary-3', 'stats-0', ['temporary', 'stats', 'npcs', 'powersets']],
  ['recent_temporary-3', 'gone', ['stats', 'npcs', 'powersets', 'temporary']],
])('%s dropped on %s', (moved, target, order) => {
  const after = reorderDashboardWidgets(widgets, moved, target)
  expect(typesOf(after)).toEqual(order)
  expect(after.map(({ position }) => position)).toEqual([0, 1, 2, 3])
  // The reversed array proves that the order comes from the positions, not from the order in the
  // array.
  expect(typesOf(shownWidgets(after.toReversed()))).toEqual(order.filter(type => type !== 'npcs'))
})

test('another number of rows leaves the filters alone, and other filters the number of rows', () => {
  expect(withMaxItems(widgets, 'recent_powersets-2', 3)[2]?.config).toEqual({ maxItems: 3, filters: { type: 'Pool' } })
  // Widgets are matched by type, so the powersets keep their eight rows although their id changes.
  // Types that aren't listed are dropped, and a new type starts with five rows.
  const customized = customizeWidgets(
    widgets,
    ['recent_powersets', 'recent_archetypes'],
    new Map([['recent_powersets', { type: 'Epic' }]]),
  )
  expect(customized).toEqual([
    {
      id: 'recent_powersets-0',
      type: 'recent_powersets',
      position: 0,
      enabled: true,
      config: { maxItems: 8, filters: { type: 'Epic' } },
    },
    {
      id: 'recent_archetypes-1',
      type: 'recent_archetypes',
      position: 1,
      enabled: true,
      config: { maxItems: 5, filters: {} },
    },
  ])
})

/**
 * Odd days are vendors and days 5 to 8 are heroes, so only 5 and 7 are both.
 */
const npcs = [1, 2, 3, 4, 5, 6, 7, 8].map(day => ({
  id: String(day),
  type: day % 2 ? 'Vendor' : 'Contact',
  faction: day > 4 ? 'Hero' : 'Villain',
  updated_date: `2026-01-0${day}T00:00:00.000Z`,
}))

// A fixed list ignores maxItems, and a maxItems of 0 falls back to five.
test.each([
  ['the five newest', {}, false, '87654'],
  ['as many as are asked for', { maxItems: 2 }, false, '87'],
  ['five where nothing can be asked for', { maxItems: 2 }, true, '87654'],
  ['what matches every filter', { maxItems: 0, filters: { type: 'Vendor', faction: 'Hero' } }, false, '75'],
])('a widget lists %s', (_, config, isFixed, ids) => {
  expect(
    recentRecords(npcs, { config }, isFixed)
      .map(({ id }) => id)
      .join(''),
  ).toBe(ids)
})

test('a filter finds powers by how they are activated, also those that were read from a file', () => {
  // The third power has its value in powerType, which is read when effectType is empty. The last
  // one has neither and is not found.
  const powers = [{ effectType: 'Click' }, { effectType: 'kClick' }, { effectType: '', powerType: 'kClick' }, {}]
  const stored = powers.map((power, index) => ({ ...power, id: String(index), updated_date: '2026-01-01' }))
  const found = recentRecords(stored, { config: { filters: { effectType: 'Click' } } })
  expect(found.map(({ id }) => id)).toEqual(['0', '1', '2'])
})
