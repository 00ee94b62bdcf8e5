/*
 * Describes the form for the effects of a power: the rows for one effect, and the list that adds,
 * titles and summarises them. Most rows are plain data that name a field and a control. The two
 * expressions and the suppress lines need components of their own, because they check the text or
 * turn it into a list. `CHAIN_MODS` ties it all together for the forms that show it.
 */
import { Field } from '#ui/kit/form/Field.tsx'
import type { FormRow, FormRows, ListRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import {
  ATTRIB_MOD_ASPECTS,
  ATTRIB_MOD_STACK_TYPES,
  ATTRIB_MOD_TARGETS,
  ATTRIB_MOD_TYPES,
  DAMAGE_TYPE_ATTRIBS,
} from '#ui/records/attribModEnumerations.ts'
import {
  createAttribModRecord,
  type MechanicAttribMod,
} from '#ui/records/inherent-powers/mechanics/mechanicAttribMod.ts'
import { MECHANIC_ATTRIBS } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { BOOL_TOKEN } from './chainPowerFields.ts'
import { expression } from './RequiresExpressionInput.tsx'
import { useTypedText } from './useTypedText.ts'

/** Summarises an effect in a few words: "kNull mag 1 ×1 0.75s". */
export function summarizeAttribMod(mod: MechanicAttribMod): string {
  // Parts without a value become empty strings and are filtered out, so no double spaces arise. A
  // scale or duration of 0 is left out just like null. Of a reward path only the last segment is
  // shown: `A.B.C` gives `→ C`, and a reward without a dot is shown whole, because `lastIndexOf`
  // gives -1 and the slice then starts at 0.
  const { attrib, type, magnitudeExpr, magnitude, scale, duration, reward } = mod
  // An expression can be long, so it is shortened to "expr". If the type is `kExpression` but the
  // expression is still empty, the plain magnitude is shown, if there is one.
  const strength = type === 'kExpression' && magnitudeExpr ? 'expr' : textOf(magnitude) && `mag ${textOf(magnitude)}`
  return [
    attrib,
    strength,
    scale ? `×${scale}` : '',
    duration ? `${duration}s` : '',
    reward ? `→ ${reward.slice(reward.lastIndexOf('.') + 1)}` : '',
  ]
    .filter(Boolean)
    .join(' ')
}

/**
 * Edits a list of strings as one text with a line for each entry.
 */
function SuppressField({ record: { suppress }, onChange }: OwnRowProps<MechanicAttribMod>) {
  // The stored list has no blank lines or outer spaces, so text taken straight from it would lose
  // a line break as soon as it was typed. The field therefore goes through `useTypedText`.
  const typed = useTypedText(suppress.join('\n'), text => {
    // Typing ` A 5 Always `, a blank line and `B 5 Always` stores two entries, `A 5 Always` and `B
    // 5 Always`.
    const lines = text.split('\n').map(line => line.trim())
    onChange(now => ({ ...now, suppress: lines.filter(Boolean) }))
  })
  return (
    <Field label={'Suppress lines (one per line — "<Event> <seconds> Always")'} className="col-span-full">
      <Textarea placeholder={'AttackedNoException 5 Always\nAttackedByOther 5 Always'} {...typed} />
    </Field>
  )
}

/**
 * The order here is the order in the form. An emptied number becomes null, which stays distinct
 * from a typed 0. The magnitude is a text field because it takes a token such as `kDomination` as
 * well as a number.
 */
const MOD_FIELDS: FormRows<MechanicAttribMod> = [
  { label: 'Name', field: 'name', control: 'text', placeholder: 'Ones' },
  { label: 'Table', field: 'table', control: 'text', placeholder: 'Melee_Ones' },
  { label: 'Aspect', field: 'aspect', control: 'choice', options: ATTRIB_MOD_ASPECTS, placeholder: '—' },
  { label: 'Attrib', field: 'attrib', control: 'pick', options: [...MECHANIC_ATTRIBS, ...DAMAGE_TYPE_ATTRIBS] },
  { label: 'Target', field: 'target', control: 'choice', options: ATTRIB_MOD_TARGETS, placeholder: '—' },
  { label: 'Scale', field: 'scale', control: 'number', emptyAs: null },
  { label: 'Type', field: 'type', control: 'choice', options: ATTRIB_MOD_TYPES, placeholder: '—' },
  { label: 'Stack Type', field: 'stackType', control: 'choice', options: ATTRIB_MOD_STACK_TYPES, placeholder: '—' },
  { label: 'Duration (s)', field: 'duration', control: 'number', emptyAs: null },
  { label: 'Delay (s)', field: 'delay', control: 'number', emptyAs: null },
  { label: 'Period (s)', field: 'period', control: 'number', emptyAs: null },
  { label: 'Chance (0–1)', field: 'chance', control: 'number', emptyAs: null },
  { label: 'Magnitude', field: 'magnitude', control: 'text', placeholder: '1 or token (kDomination)' },
  { label: 'Application Type', field: 'applicationType', control: 'text', placeholder: '(omit)' },
  { label: 'Allow Strength', field: 'allowStrength', ...BOOL_TOKEN },
  { label: 'Allow Resistance', field: 'allowResistance', ...BOOL_TOKEN },
  { label: 'Reward', field: 'reward', control: 'text', placeholder: '(kGrantPower target)' },
  { label: 'Continuing FX', field: 'continuingFX', control: 'text', placeholder: '(omit)' },
  { label: 'Allow Combat Mods', field: 'allowCombatMods', ...BOOL_TOKEN },
  expression('requires', { label: 'Requires', placeholder: 'e.g. AttackedByOtherClick target.EventCount> 0 >' }),
  expression('magnitudeExpr', {
    label: 'Magnitude Expression',
    placeholder: 'Postfix expression, e.g. kRage source> 0.02 *',
    help: 'Required when Type is kExpression.',
  }),
  { component: SuppressField },
]

/**
 * The least a record needs for this list. The field is optional, so a power that has no effects
 * yet fits as well.
 */
interface Modified {
  attribMods?: MechanicAttribMod[]
}

/** The form's list of a power's effects, for powers in a chain and single ones. */
export const CHAIN_MODS: ListRows<Modified, 'attribMods', MechanicAttribMod, FormRow<MechanicAttribMod>> = {
  list: 'attribMods',
  label: 'Attrib Mods',
  itemLabel: 'Mod',
  rows: MOD_FIELDS,
  // Dashes keep the shape of the title while fields are empty: a mod with just the attrib `kNull`
  // reads "kNull (— / —)".
  title: ({ attrib, aspect, type }) => `${attrib || '—'} (${aspect || '—'} / ${type || '—'})`,
  summary: summarizeAttribMod,
  // The arrow function drops any arguments that the form passes, so they can't reach
  // `createAttribModRecord`. Each call makes a separate record for the new item.
  create: () => createAttribModRecord(),
}
