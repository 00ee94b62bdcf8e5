import type { SelectOption } from '#ui/kit/form/Select.tsx'
import { NPC_FACTIONS, NPC_TYPES } from '#ui/records/npcs/npcChoices.ts'

export interface WidgetFilter {
  /** The field of a record that must have the chosen value. */
  key: string
  /** The same choices that the record's form has. Any other would match nothing. */
  values: readonly SelectOption<string>[]
}

export interface WidgetKind {
  label: string
  /** The number of rows at first. Widgets without rows have none. */
  maxItems?: number
  filters: readonly WidgetFilter[]
}

const EFFECT_TYPES: WidgetFilter = { key: 'effectType', values: ['Passive', 'Toggle', 'Click', 'Auto'] }

/** The widgets that a dashboard can show. The user chooses from them in this order. */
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
        { key: 'type', values: NPC_TYPES },
        { key: 'faction', values: NPC_FACTIONS },
      ],
    },
  ],
  ['stats', { label: 'Overview Stats', filters: [] }],
])
