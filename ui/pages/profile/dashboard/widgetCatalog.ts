export interface WidgetFilter {
  /** The field of a record that must hold the chosen value. */
  key: string
  values: readonly string[]
}

export interface WidgetKind {
  label: string
  /** Rows at first; without it, there are none to choose. */
  maxItems?: number
  filters: readonly WidgetFilter[]
}

const EFFECT_TYPES: WidgetFilter = { key: 'effectType', values: ['Passive', 'Toggle', 'Click', 'Auto'] }

/** What the dashboard can show, in the order in which it is offered. */
export const DASHBOARD_WIDGET_CATALOG: ReadonlyMap<string, WidgetKind> = new Map([
  [
    'recent_powersets',
    {
      label: 'Recent Powersets',
      maxItems: 5,
      filters: [{ key: 'type', values: ['Primary', 'Secondary', 'Pool', 'Epic', 'Ancillary'] }],
    },
  ],
  ['recent_archetypes', { label: 'Recent Archetypes', maxItems: 5, filters: [] }],
  ['recent_inherent', { label: 'Recent Inherent Powers', maxItems: 5, filters: [EFFECT_TYPES] }],
  ['recent_temporary', { label: 'Recent Temporary Powers', maxItems: 5, filters: [EFFECT_TYPES] }],
  [
    'recent_npcs',
    {
      label: 'Recent NPCs',
      maxItems: 5,
      filters: [
        {
          key: 'type',
          values: ['Vendor', 'Buyer', 'Temporary Power Vendor', 'Quest Giver', 'Contact', 'Trainer', 'Mixed'],
        },
        { key: 'faction', values: ['Heroes', 'Villains', 'Neutral'] },
      ],
    },
  ],
  ['stats', { label: 'Overview Stats', filters: [] }],
])
