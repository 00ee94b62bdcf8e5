/*
 * Describes the form for a single power as a list of rows, each naming the field it edits and how.
 * Some rows do more than store their own value: the display name also drives the internal name and
 * tooltip, and the target type also drives the power's aim. Whether the power was imported decides
 * how far these linked changes go, because an imported name and target line have to stay
 * consistent with other definitions.
 */
import { toMechanicMod } from '#ui/defs/inherent-powers/readInherentPower.ts'
import { mapTargetType } from '#ui/defs/text/targetType.ts'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { ATTRIB_MOD_TEMPLATES } from '#ui/records/attribModTemplates.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { isImported } from '#ui/records/importedText.ts'
import { followedAim, type InherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { CHAIN_MODS } from './chainModFields.tsx'

const ACTIVATION_TYPE_OPTIONS = [
  { value: 'Passive', label: 'Passive (always on)' },
  { value: 'Auto', label: 'Auto (auto-issued)' },
  { value: 'Toggle', label: 'Toggle (on/off)' },
  { value: 'Click', label: 'Click (activated)' },
]

/**
 * "AoE" is the value that is stored and compared below; "AoE (Sphere)" is only its label.
 */
const TARGET_KIND_OPTIONS = ['Self', 'Ally', 'Enemy', { value: 'AoE', label: 'AoE (Sphere)' }, 'Cone']

/** Whether the internal name is fixed: other definitions refer to an imported power by it. A copy gets a new name. */
const keepsName = (power: InherentPower) => isImported(power) && !power.extras?.referenceSeed

/**
 * Decides whether Radius and Max Targets are shown. For "Self", "Ally" or "Enemy" both rows are
 * hidden.
 */
const hitsSeveral = ({ targetType }: InherentPower) => targetType === 'AoE' || targetType === 'Cone'

/**
 * A cleared number box stores the row's emptyAs value: 1 for the level, but null for range, costs
 * and the like, which keeps "not given" apart from 0.
 */
export const SINGLE_POWER_FIELDS: FormRows<InherentPower> = [
  {
    label: 'Display Name',
    field: 'displayName',
    control: 'text',
    placeholder: 'e.g., Quick Recovery',
    // Returns the other fields to change along with the display name. The old internal name stays
    // if the power keeps its name or if nothing usable is left after sanitizing, so the name is
    // never emptied by clearing the box. The tooltip test compares the two old values, because the
    // new display name already differs from the old tooltip. When the test fails, spreading false
    // adds nothing.
    sets: (now, before) => ({
      name: (!keepsName(now) && sanitizeIdentifier(now.displayName)) || before.name,
      // The tooltip follows the display name, unless the power was imported with another one.
      ...(before.displayShortHelp === before.displayName && { displayShortHelp: now.displayName }),
    }),
  },
  {
    label: 'Internal Name',
    // This row has no field or control of its own, so it only displays the name. The name changes
    // through the display name's row above.
    shows: ({ name }) => name,
    note: power =>
      keepsName(power) ? 'The name that it came with stays.' : 'Field name is locked. Derived from display name.',
  },
  {
    label: 'Effect Type',
    field: 'effectType',
    control: 'choice',
    options: ACTIVATION_TYPE_OPTIONS,
    placeholder: 'Select effect type',
  },
  {
    label: 'Target Type',
    field: 'targetType',
    control: 'choice',
    options: TARGET_KIND_OPTIONS,
    placeholder: 'Select target',
    // An imported power has a target line of its own, which must match.
    sets: (now, before) => (isImported(now) ? { target: mapTargetType(now.targetType) } : followedAim(now, before)),
  },
  { label: 'Available at Level', field: 'level', control: 'number', whole: true, emptyAs: 1 },
  { label: 'Range', field: 'range', control: 'number', emptyAs: null },
  { label: 'Endurance Cost', field: 'enduranceCost', control: 'number', emptyAs: null },
  { label: 'Recharge Time', field: 'rechargeTime', control: 'number', emptyAs: null },
  { label: 'Radius', field: 'radius', control: 'number', emptyAs: null, when: hitsSeveral },
  { label: 'Max Targets', field: 'maxTargets', control: 'number', emptyAs: null, whole: true, when: hitsSeveral },
  {
    ...CHAIN_MODS,
    label: 'Effects',
    itemLabel: 'Effect',
    note: 'No effects yet: the power does nothing. One that is always on applies them anew every 100 seconds.',
    starts: ATTRIB_MOD_TEMPLATES.map(({ label, description, block }) => ({
      label,
      title: description,
      // The template's block is converted when the user picks it, not when the list of choices is
      // built. The conversion gives it the form of a chain's mod, which the fields taken from
      // CHAIN_MODS edit.
      create: () => toMechanicMod(block),
    })),
  },
  {
    label: 'Help Text',
    field: 'description',
    control: 'lines',
    placeholder: 'Description shown in-game.',
  },
  {
    label: 'Icon Filename',
    field: 'icon',
    control: 'text',
    placeholder: 'e.g., powers/inherent/quick_recovery.ico',
    picker: IconLibraryPicker,
    wide: true,
  },
  { label: 'Animation', field: 'animation', control: 'text', placeholder: 'e.g., Aura', isNote: true },
  { label: 'Custom FX Color', field: 'color', control: 'text', placeholder: 'e.g., Gold', isNote: true },
  { label: 'Visual Style', field: 'style', control: 'text', placeholder: 'e.g., Standard', isNote: true },
  {
    group: 'Advanced Fields',
    only: 'expert',
    rows: [
      { label: 'Ents Affected', field: 'entsAffected', control: 'text', placeholder: 'e.g., kCaster' },
      { label: 'Ents Auto Hit', field: 'entsAutoHit', control: 'text', placeholder: 'e.g., kCaster' },
      { label: 'Target Token', field: 'target', control: 'text', placeholder: 'e.g., kCaster' },
      { label: 'Activate Requires', field: 'activateRequires', control: 'text', placeholder: 'e.g., kLevel > 10' },
      { label: 'Strengths Disallowed', field: 'strengthsDisallowed', control: 'text', placeholder: 'e.g., kBuff' },
    ],
  },
]
