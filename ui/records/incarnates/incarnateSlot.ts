/*
 * Describes the slots that incarnate powers belong to, lists the standard ones and brings loose
 * slot data into a fixed shape. A blank slot is the base for the standard ones, while data from
 * outside goes through the normalizing function, which adds the stamps. Both the standard list and
 * the key suggestions are plain constants.
 */
import { fieldsOf, textOf } from '../looseValue.ts'
import type { IncarnateFields } from './incarnateFields.ts'
import {
  type FreshStamps,
  INCARNATE_SCHEMA_VERSION,
  type IncarnateStamps,
  incarnateStamps,
  numberOrEmpty,
} from './incarnateStamps.ts'

/** A slot: a family of incarnate powers, which refer to it by its key. */
export interface IncarnateSlot {
  slotKey: string
  displayName: string
  description: string
  enabled: boolean
  uiOrder: number
  defaultExpType: string
  schemaVersion: number
  extras: { rawSource: string; unknownFields: IncarnateFields }
}

/**
 * A function rather than a constant, so that each caller gets its own `extras` to change.
 */
export const newIncarnateSlot = (): IncarnateSlot => ({
  slotKey: '',
  displayName: '',
  description: '',
  enabled: true,
  uiOrder: 0,
  defaultExpType: '',
  schemaVersion: INCARNATE_SCHEMA_VERSION,
  extras: { rawSource: '', unknownFields: {} },
})

/**
 * `Readonly` covers the top level only, so the nested `extras` must not be written to.
 */
export const DEFAULT_INCARNATE_SLOT: Readonly<IncarnateSlot> = newIncarnateSlot()

const standardSlot = (slotKey: string, uiOrder: number, description: string): IncarnateSlot => ({
  ...newIncarnateSlot(),
  slotKey,
  displayName: slotKey,
  description,
  uiOrder,
})

/** The slots that the game has. */
export const DEFAULT_INCARNATE_SLOTS: readonly Readonly<IncarnateSlot>[] = [
  standardSlot('Alpha', 0, 'Foundation slot for core stat tuning.'),
  standardSlot('Judgement', 1, 'Burst damage slot with AoE options.'),
  standardSlot('Interface', 2, 'Adds proc-style combat riders.'),
  standardSlot('Destiny', 3, 'Support-oriented utility and team effects.'),
  standardSlot('Lore', 4, 'Summoned allies and support entities.'),
  standardSlot('Hybrid', 5, 'Mode-shift slot for role amplification.'),
]

/**
 * Wider than the standard list: from `Omega` on, the keys have no standard slot. They don't limit
 * anything, since normalizing accepts any key.
 */
export const INCARNATE_SLOT_KEY_SUGGESTIONS: readonly string[] = [
  'Alpha',
  'Judgement',
  'Interface',
  'Destiny',
  'Lore',
  'Hybrid',
  'Omega',
  'Mind',
  'Vitae',
  'Stance',
]

/** Fills in a slot from the store or a form. Unknown fields are kept. */
export function normalizeIncarnateSlot(value: unknown, fresh: FreshStamps): IncarnateSlot & IncarnateStamps {
  const given = fieldsOf(value)
  const extras = fieldsOf(given.extras)
  // Trimmed first, because an empty display name takes this key.
  const slotKey = textOf(given.slotKey).trim()
  // `given` comes first, so that unknown keys survive but can't override the cleaned values below.
  // Only a literal `false` disables a slot; a missing or null `enabled` counts as true.
  return {
    ...given,
    ...incarnateStamps(given, fresh),
    slotKey,
    displayName: (textOf(given.displayName) || slotKey).trim(),
    description: textOf(given.description),
    enabled: given.enabled !== false,
    uiOrder: numberOrEmpty(given.uiOrder, 0),
    defaultExpType: textOf(given.defaultExpType),
    extras: { rawSource: textOf(extras.rawSource), unknownFields: { ...fieldsOf(extras.unknownFields) } },
  }
}
