/*
 * Describes the kinds of game content that the editor can offer: a list with labels and
 * descriptions, and a map with an icon for each kind. Both use the same keys, so an entry's `key`
 * looks up its icon. Only powers and powersets carry an `entityType`.
 */
import { Gem, Hourglass, Layers, type LucideIcon, Shield, Zap } from 'lucide-react'
import type { OverridableEntityType } from '../changes/changeRecord.ts'

/**
 * A new key makes the compiler demand an icon in `ENTITY_TYPE_ICONS`, but not an entry in
 * `OVERRIDE_DATA_TYPES`, which has to be added by hand.
 */
type DataTypeKey = 'power' | 'powerset' | 'archetype' | 'temporaryPower' | 'enhancement'

/** A kind of the game's content. One without an entity type can't be changed yet. */
export interface OverrideDataType {
  key: DataTypeKey
  label: string
  entityType?: OverridableEntityType
  description: string
}

export const OVERRIDE_DATA_TYPES: readonly OverrideDataType[] = [
  {
    key: 'power',
    label: 'Powers',
    entityType: 'power',
    description: 'Override individual canonical powers — numbers, costs, display strings.',
  },
  {
    key: 'powerset',
    label: 'Powersets',
    entityType: 'powerset',
    description: 'Override canonical powerset metadata such as names, help text, and icons.',
  },
  {
    key: 'archetype',
    label: 'Archetypes',
    description: 'Coming soon — archetype overrides are not part of Phase 1.',
  },
  {
    key: 'temporaryPower',
    label: 'Temporary Powers',
    description: 'Coming soon — temporary power overrides are not part of Phase 1.',
  },
  {
    key: 'enhancement',
    label: 'Enhancements',
    description: 'Coming soon — enhancement overrides are not part of Phase 1.',
  },
]

export const ENTITY_TYPE_ICONS: Readonly<Record<DataTypeKey, LucideIcon>> = {
  power: Zap,
  powerset: Layers,
  archetype: Shield,
  temporaryPower: Hourglass,
  enhancement: Gem,
}
