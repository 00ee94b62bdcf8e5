/*
 * Lists, as plain data, the fields of a power or powerset that can be overridden or only looked
 * at, sorted into titled groups. A lookup by entity type leads to the groups, and each row names a
 * field of the model with its label and the way it is offered. The rows that aren't locked match
 * the fields that stockFields.ts reads and writes, by their key or, for texts with two forms, by
 * their raw key. For an unlocked row without a partner there, writeStockFields returns undefined
 * as soon as a difference names it.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { OverridableEntityType } from '../changes/changeRecord.ts'

export interface OverrideFieldSpec {
  /**
   * Name of the field in the model. If there is also a raw field, it must have the same name plus
   * "Raw", as in displayHelp and displayHelpRaw: copyField cuts off this ending to find the shown
   * text.
   */
  key: string
  label: string
  /** Read-only. */
  locked?: boolean
  /** Most people never need it. */
  advanced?: boolean
  /** The field with the text as in the file. Typing sets both fields. */
  raw?: string
  /** Shown beside the input, which it fills. */
  picker?: typeof OwnEffectPicker
}

export interface OverrideFieldGroup {
  title: string
  fields: readonly OverrideFieldSpec[]
}

/**
 * Spread into a row, so that rows without it leave the flag undefined.
 */
const LOCKED = { locked: true }
const ADVANCED = { advanced: true }

/**
 * The unlock level and the difficulty limits are locked because they aren't read from the power's
 * own block. They come from the powerset's file, as the listing in openStock.ts, and
 * stockFields.ts has no line to write them to.
 */
export const POWER_OVERRIDE_FIELDS: readonly OverrideFieldGroup[] = [
  {
    title: 'Identity',
    fields: [
      { key: 'internalName', label: 'Internal Name', ...LOCKED },
      { key: 'referencePath', label: 'Canonical Path', ...LOCKED },
    ],
  },
  {
    title: 'Display Strings',
    fields: [
      { key: 'displayName', label: 'Display Name', raw: 'displayNameRaw' },
      { key: 'displayShortHelp', label: 'Short Help', raw: 'displayShortHelpRaw' },
      { key: 'displayHelp', label: 'Help Text', raw: 'displayHelpRaw' },
    ],
  },
  {
    title: 'Core Numbers',
    fields: [
      { key: 'unlockLevel', label: 'Available at Level', ...LOCKED },
      { key: 'accuracy', label: 'Accuracy' },
      { key: 'range', label: 'Range' },
      { key: 'rangeSecondary', label: 'Secondary Range', ...ADVANCED },
      { key: 'rechargeTime', label: 'Recharge Time' },
      { key: 'enduranceCost', label: 'Endurance Cost' },
      { key: 'ideaCost', label: 'Idea Cost' },
      { key: 'timeToActivate', label: 'Activation Time' },
      { key: 'interruptTime', label: 'Interrupt Time' },
      { key: 'activatePeriod', label: 'Activate Period' },
      { key: 'radius', label: 'Radius' },
      { key: 'arc', label: 'Arc' },
    ],
  },
  {
    title: 'Targeting & Type',
    fields: [
      { key: 'effectType', label: 'Power Type' },
      { key: 'target', label: 'Target' },
      { key: 'attackTypes', label: 'Attack Types' },
      { key: 'effectArea', label: 'Effect Area' },
      { key: 'entsAffected', label: 'Entities Affected' },
      { key: 'entsAutoHit', label: 'Auto-Hit Entities' },
    ],
  },
  {
    title: 'Advanced',
    fields: [
      { key: 'boostsAllowed', label: 'Boosts Allowed', ...ADVANCED },
      { key: 'modesDisallowed', label: 'Modes Disallowed', ...ADVANCED },
      { key: 'iconName', label: 'Icon Name', ...ADVANCED, picker: IconLibraryPicker },
      { key: 'visualFX', label: 'Visual FX', ...ADVANCED, picker: OwnEffectPicker },
      { key: 'powerRedirector', label: 'Power Redirector', ...ADVANCED },
      { key: 'travelSuppression', label: 'Travel Suppression', ...ADVANCED },
      { key: 'displayVictimHit', label: 'Victim Hit Message', ...ADVANCED },
      { key: 'minDifficulty', label: 'Min Difficulty', ...LOCKED },
      { key: 'maxDifficulty', label: 'Max Difficulty', ...LOCKED },
    ],
  },
]

/**
 * Only the texts, the icon and the costume fields are open here, the same ones as in
 * POWERSET_FIELDS.
 */
export const POWERSET_OVERRIDE_FIELDS: readonly OverrideFieldGroup[] = [
  {
    title: 'Identity',
    fields: [
      { key: 'internalName', label: 'Internal Name', ...LOCKED },
      { key: 'powersetPath', label: 'Canonical Path', ...LOCKED },
      { key: 'type', label: 'Set Type', ...LOCKED },
      { key: 'archetypeTarget', label: 'Archetype', ...LOCKED },
    ],
  },
  {
    title: 'Display Strings',
    fields: [
      { key: 'displayName', label: 'Display Name', raw: 'displayNameRaw' },
      // The server's files have no such value.
      { key: 'description', label: 'Description', ...LOCKED },
      { key: 'displayShortHelp', label: 'Short Help', raw: 'displayShortHelpRaw' },
      { key: 'displayHelp', label: 'Full Help', raw: 'displayHelpRaw' },
    ],
  },
  {
    title: 'Presentation',
    fields: [
      { key: 'iconName', label: 'Icon Name', picker: IconLibraryPicker },
      { key: 'costumeKeys', label: 'Costume Keys', ...ADVANCED },
      { key: 'costumeParts', label: 'Costume Parts', ...ADVANCED },
    ],
  },
]

/**
 * The Record type makes the compiler ask for a table as soon as OverridableEntityType gets another
 * member.
 */
export const OVERRIDE_FIELDS: Readonly<Record<OverridableEntityType, readonly OverrideFieldGroup[]>> = {
  power: POWER_OVERRIDE_FIELDS,
  powerset: POWERSET_OVERRIDE_FIELDS,
}
