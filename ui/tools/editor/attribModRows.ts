import type { FormRow, FormRows, ListRows } from '#ui/kit/form/fieldRows.ts'
import {
  type AttribModBlock,
  copyAttribMod,
  createDefaultAttribMod,
  NEW_ATTRIB_MOD_FIELDS,
} from '#ui/records/attribMod.ts'
import {
  ATTRIB_MOD_ASPECTS,
  ATTRIB_MOD_STACK_TYPES,
  ATTRIB_MOD_TARGETS,
  ATTRIB_MOD_TYPES,
} from '#ui/records/attribModEnumerations.ts'
import { ATTRIB_MOD_TEMPLATES } from '#ui/records/attribModTemplates.ts'
import type { DefFields } from '#ui/records/defValue.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { listAttribNames, listModTables } from '#ui/reference/attribNames.ts'
import { otherLines } from './otherLines.tsx'

const YES_OR_NO = ['kTrue', 'kFalse']

/** A number field; when it is emptied, the file has no line for it. */
const number = { control: 'number', step: 0.01, emptyAs: null } as const

const MOD_FIELDS: FormRows<DefFields> = [
  {
    label: 'Attrib',
    field: 'Attrib',
    control: 'pick',
    options: listAttribNames,
    help: 'What the effect changes.',
    examples: ['kFire', 'kHitPoints', 'kRechargeTime'],
  },
  {
    label: 'Target',
    field: 'Target',
    control: 'pick',
    options: ATTRIB_MOD_TARGETS,
    help: 'Whom the effect is for.',
    examples: ['kTarget', 'kCaster'],
  },
  {
    label: 'Scale',
    field: 'Scale',
    ...number,
    help: 'How strong the effect is. Positive usually buffs or deals damage, negative usually debuffs or reduces.',
    examples: ['1', '0.25', '-0.2'],
  },
  {
    label: 'Table',
    field: 'Table',
    control: 'pick',
    options: listModTables,
    help: 'How the scale grows with the level of the character.',
    examples: ['Ranged_Damage', 'Melee_Ones'],
  },
  { label: 'Duration (sec)', field: 'Duration', ...number, help: 'How long the effect stays.', examples: ['0', '10'] },
  {
    label: 'Chance',
    field: 'Chance',
    ...number,
    help: 'How likely the effect is, from 0 to 1.',
    examples: ['1', '0.25'],
  },
  {
    label: 'Aspect',
    field: 'Aspect',
    control: 'choice',
    options: ATTRIB_MOD_ASPECTS,
    help: 'What of the attribute changes: its present value, its strength, the resistance to it, or its maximum.',
    examples: ['kAbs', 'kCur', 'kStr'],
  },
  {
    label: 'Stack Type',
    field: 'StackType',
    control: 'choice',
    options: ATTRIB_MOD_STACK_TYPES,
    help: 'What a second effect of the same power does to the first.',
    examples: ['kStack', 'kReplace'],
  },
  {
    fold: 'More about this effect',
    rows: [
      { label: 'Name', field: 'Name', control: 'text', help: 'What the effect is called.', examples: ['Ones'] },
      {
        label: 'Type',
        field: 'Type',
        control: 'choice',
        options: ATTRIB_MOD_TYPES,
        help: 'What the scale stands for.',
        examples: ['kMagnitude', 'kDuration'],
      },
      {
        label: 'Magnitude',
        field: 'Magnitude',
        control: 'text',
        help: 'A second strength, or the mode that the effect sets.',
        examples: ['1', '4', 'kDomination'],
      },
      {
        label: 'Period (sec)',
        field: 'Period',
        ...number,
        help: 'The time between two ticks of an effect that repeats. 0 applies it once.',
        examples: ['0', '1'],
      },
      { label: 'Delay (sec)', field: 'Delay', ...number, help: 'The time before the effect applies.' },
      {
        label: 'Allow Strength',
        field: 'AllowStrength',
        control: 'choice',
        options: YES_OR_NO,
        help: 'Whether enhancements and buffs make the effect stronger.',
      },
      {
        label: 'Allow Resistance',
        field: 'AllowResistance',
        control: 'choice',
        options: YES_OR_NO,
        help: 'Whether the target can resist the effect.',
      },
      {
        label: 'Cancel On Miss',
        field: 'CancelOnMiss',
        control: 'choice',
        options: YES_OR_NO,
        help: 'Whether the effect ends when a later tick misses.',
      },
      {
        label: 'Requires',
        field: 'Requires',
        control: 'text',
        wide: true,
        help: 'The effect applies only where this is true.',
        examples: ['enttype target> critter eq', '@ToHitRoll @ToHit <'],
      },
      { component: otherLines('Other lines of this effect', key => key in NEW_ATTRIB_MOD_FIELDS) },
    ],
  },
]

const describe = ({ fields }: AttribModBlock) =>
  [fields.Scale, fields.Table, fields.Target, fields.Duration ? `${textOf(fields.Duration)} s` : '']
    .map(textOf)
    .filter(Boolean)
    .join(' · ')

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
  title: ({ fields }) => textOf(fields.Attrib).replace(/^k/, ''),
  summary: describe,
  create: createDefaultAttribMod,
  starts: ATTRIB_MOD_TEMPLATES.map(({ label, description, block }) => ({
    label,
    title: description,
    create: () => copyAttribMod(block),
  })),
  copy: copyAttribMod,
  isOrdered: true,
}
