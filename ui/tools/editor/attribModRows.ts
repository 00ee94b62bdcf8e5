/*
 * Describes how a power's effects are edited, as data that a form's list control reads.
 * `MOD_FIELDS` joins the control of each line, taken from `MODIFIER_CONTROLS`, with the label,
 * help and examples shown beside it, and `ATTRIB_MOD_LIST` wraps these rows in a list over
 * `attribMods`. The rows are bound to the `fields` object inside a block, so their field names are
 * looked up there and not on the block itself. Title and summary are worked out from the same
 * `fields`.
 */
import type { FormRow, FormRows, ListRows } from '#ui/kit/form/fieldRows.ts'
import {
  type AttribModBlock,
  copyAttribMod,
  createDefaultAttribMod,
  NEW_ATTRIB_MOD_FIELDS,
} from '#ui/records/attribMod.ts'
import { ATTRIB_MOD_TEMPLATES } from '#ui/records/attribModTemplates.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { MODIFIER_CONTROLS } from './modifierControls.ts'
import { otherLines } from './otherLines.tsx'

/**
 * The last row in the fold takes the lines that `NEW_ATTRIB_MOD_FIELDS` doesn't have. The two must
 * stay in step: a line added there without a row here would be shown nowhere, and a row here for a
 * line that isn't there would be shown twice.
 */
const MOD_FIELDS: FormRows<DefFields> = [
  {
    label: 'Attrib',
    ...MODIFIER_CONTROLS.Attrib,
    help: 'What the effect changes.',
    examples: ['kFire', 'kHitPoints', 'kRechargeTime'],
  },
  {
    label: 'Target',
    ...MODIFIER_CONTROLS.Target,
    help: 'Whom the effect is for.',
    examples: ['kTarget', 'kCaster'],
  },
  {
    label: 'Scale',
    ...MODIFIER_CONTROLS.Scale,
    help: 'How strong the effect is. Positive usually buffs or deals damage, negative usually debuffs or reduces.',
    examples: ['1', '0.25', '-0.2'],
  },
  {
    label: 'Table',
    ...MODIFIER_CONTROLS.Table,
    help: 'How the scale grows with the level of the character.',
    examples: ['Ranged_Damage', 'Melee_Ones'],
  },
  { label: 'Duration (sec)', ...MODIFIER_CONTROLS.Duration, help: 'How long the effect stays.', examples: ['0', '10'] },
  {
    label: 'Chance',
    ...MODIFIER_CONTROLS.Chance,
    help: 'How likely the effect is, from 0 to 1.',
    examples: ['1', '0.25'],
  },
  {
    label: 'Aspect',
    ...MODIFIER_CONTROLS.Aspect,
    help: 'What of the attribute changes: its present value, its strength, the resistance to it, or its maximum.',
    examples: ['kAbs', 'kCur', 'kStr'],
  },
  {
    label: 'Stack Type',
    ...MODIFIER_CONTROLS.StackType,
    help: 'What a second effect of the same power does to the first.',
    examples: ['kStack', 'kReplace'],
  },
  {
    fold: 'More about this effect',
    rows: [
      { label: 'Name', ...MODIFIER_CONTROLS.Name, help: 'What the effect is called.', examples: ['Ones'] },
      {
        label: 'Type',
        ...MODIFIER_CONTROLS.Type,
        help: 'What the scale stands for.',
        examples: ['kMagnitude', 'kDuration'],
      },
      {
        label: 'Magnitude',
        ...MODIFIER_CONTROLS.Magnitude,
        help: 'A second strength, or the mode that the effect sets.',
        examples: ['1', '4', 'kDomination'],
      },
      {
        label: 'Period (sec)',
        ...MODIFIER_CONTROLS.Period,
        help: 'The time between two ticks of an effect that repeats. 0 applies it once.',
        examples: ['0', '1'],
      },
      { label: 'Delay (sec)', ...MODIFIER_CONTROLS.Delay, help: 'The time before the effect applies.' },
      {
        label: 'Allow Strength',
        ...MODIFIER_CONTROLS.AllowStrength,
        help: 'Whether enhancements and buffs make the effect stronger.',
      },
      {
        label: 'Allow Resistance',
        ...MODIFIER_CONTROLS.AllowResistance,
        help: 'Whether the target can resist the effect.',
      },
      {
        label: 'Cancel On Miss',
        ...MODIFIER_CONTROLS.CancelOnMiss,
        help: 'Whether the effect ends when a later tick misses.',
      },
      {
        label: 'Requires',
        ...MODIFIER_CONTROLS.Requires,
        help: 'The effect applies only where this is true.',
        examples: ['enttype target> critter eq', '@ToHitRoll @ToHit <'],
      },
      { component: otherLines('Other lines of this effect', key => key in NEW_ATTRIB_MOD_FIELDS) },
    ],
  },
]

/**
 * Sums up an effect in one line, such as `1 · Ranged_Damage · kTarget · 10 s`. Empty parts drop
 * out together with their separator. Duration is tested before its unit is added, because a lone `
 * s` would pass the filter; a duration of the number 0 is therefore left out.
 */
const describe = ({ fields }: AttribModBlock) =>
  [fields.Scale, fields.Table, fields.Target, fields.Duration ? `${textOf(fields.Duration)} s` : '']
    .map(textOf)
    .filter(Boolean)
    .join(' · ')

/**
 * The only part of a record that the list relies on, so that forms of different kinds can share
 * it.
 */
interface Modified {
  attribMods: AttribModBlock[]
}

/** The list of a power's effects, for any form whose record has them. The archetype catalog must be loaded. */
export const ATTRIB_MOD_LIST: ListRows<Modified, 'attribMods', AttribModBlock, FormRow<AttribModBlock>> = {
  list: 'attribMods',
  label: 'Effects',
  itemLabel: 'Effect',
  note: 'No effects yet: the power does nothing when it is used. Begin with one of these, then set its strength.',
  rows: [{ inner: 'fields', rows: MOD_FIELDS }],
  // Drops one leading `k` for display alone: `kFire` is titled `Fire`, while the field keeps
  // `kFire`.
  title: ({ fields }) => textOf(fields.Attrib).replace(/^k/, ''),
  summary: describe,
  create: createDefaultAttribMod,
  starts: ATTRIB_MOD_TEMPLATES.map(({ label, description, block }) => ({
    label,
    title: description,
    // The block belongs to a template list that lives as long as the module, so the form gets the
    // result of `copyAttribMod` and not the block itself. Otherwise edits to one effect could show
    // up in the next one begun from the same template.
    create: () => copyAttribMod(block),
  })),
  copy: copyAttribMod,
  isOrdered: true,
}
