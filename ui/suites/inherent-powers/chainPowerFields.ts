/*
 * Describes the form for one power of a chain as data: each row names a field of `PowerRecord`,
 * its control and perhaps a help text or a picker. Small presets are spread into the rows, so that
 * all number fields treat empty input alike and all yes-or-no fields offer the same words. The
 * rows for what the power does stand open, and the rest sit in a fold. `BOOL_TOKEN` is exported
 * because the form for effects uses the same choice.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRow, FormRows } from '#ui/kit/form/fieldRows.ts'
import { MECHANIC_POWER_TYPES } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import type { PowerRecord } from '#ui/records/inherent-powers/mechanics/mechanicPower.ts'
import { expression } from './RequiresExpressionInput.tsx'

/**
 * The first entry must stay equal to `none` in `BOOL_TOKEN`, as that is how the choice for leaving
 * the line out is told from a real word. The others are kept as words and not as booleans, so
 * `kTrue` and `True` remain two different values.
 */
const BOOL_TOKEN_VALUES = ['(omit)', 'kTrue', 'kFalse', 'True', 'False']

/** A choice between the game's words for yes and no. Without a choice, the line is left out of the file. */
export const BOOL_TOKEN = {
  control: 'choice',
  options: BOOL_TOKEN_VALUES,
  none: '(omit)',
  placeholder: '(omit)',
} as const

/** A number field. If it is empty, its line is left out of the file. */
const number = { control: 'number', emptyAs: null } as const
/**
 * Like `number`, this needs `as const`: without it `control` would widen to `string` and no longer
 * match the control names that the row types accept. Rows spread it and then add their own keys,
 * such as `help`.
 */
const text = { control: 'text' } as const

/** The fields for what a power does. */
const WORKINGS: FormRows<PowerRecord> = [
  {
    label: 'Name',
    field: 'name',
    ...text,
    help: 'Last segment of the power path. Renaming rewrites the path.',
    // Keeps the path in step with the name by replacing what follows the last dot. With the name
    // `Rage`, `Inherent.Inherent.Fury` becomes `Inherent.Inherent.Rage`. A path without dots, or
    // an empty one, becomes just the name; a path that ends in a dot gets the name added. The
    // replacement is a function because a plain string would have sequences such as `$&` read as
    // patterns.
    sets: ({ name, path }) => ({ path: path.replace(/[^.]*$/, () => name) }),
  },
  { label: 'Type', field: 'type', control: 'choice', options: MECHANIC_POWER_TYPES, placeholder: '—' },
  { label: 'Accuracy', field: 'accuracy', ...number },
  {
    label: 'Activate Period (s)',
    field: 'activatePeriod',
    ...number,
    help: '0 = event-driven; >0 = pulses on a timer.',
  },
  { label: 'Recharge Time (s)', field: 'rechargeTime', ...number },
  { label: 'Time To Activate (s)', field: 'timeToActivate', ...number },
  { label: 'Endurance Cost', field: 'enduranceCost', ...number },
  { label: 'Interrupt Time (s)', field: 'interruptTime', ...number },
  { label: 'Ents Affected', field: 'entsAffected', ...text, help: 'e.g. kCaster, kFoe, kTeammate.' },
  { label: 'Ents Auto Hit', field: 'entsAutoHit', ...text },
  { label: 'Target', field: 'target', ...text },
  { label: 'Effect Area', field: 'effectArea', ...text, help: 'kCharacter, kSphere, kCone...' },
  { label: 'Radius (ft)', field: 'radius', ...number },
  { label: 'Arc', field: 'arc', ...number },
  { label: 'Max Targets Hit', field: 'maxTargetsHit', ...number },
]

/** The fields for how long a power lasts, who may have it, and where players see it. */
const LIMITS: FormRows<PowerRecord> = [
  { label: 'Lifetime (s)', field: 'lifeTime', ...number, help: 'Stack counters: how long one stack lives.' },
  { label: 'Max Lifetime (s)', field: 'maxLifeTime', ...number },
  { label: 'Num Allowed', field: 'numAllowed', ...number, help: 'Stack counters: the stack cap.' },
  {
    label: 'Modes Required',
    field: 'modesRequired',
    ...text,
    help: 'Mode token gating a click payoff, e.g. kDomination.',
  },
  { label: 'Ignore Strength', field: 'ignoreStrength', ...BOOL_TOKEN },
  expression('buyRequires', {
    label: 'Buy Requires',
    help: 'Scope gate. Chain powers inherit the scope gate when empty.',
  }),
  expression('activateRequires', { label: 'Activate Requires' }),
  expression('highlightEval', { label: 'Highlight Eval' }),
  { label: 'Highlight Ring', field: 'highlightRing', ...text, help: 'RGBA, e.g. 255 127 0 255.' },
  { label: 'Show In Manage', field: 'showInManage', ...BOOL_TOKEN },
  { label: 'Show In Inventory', field: 'showInInventory', ...BOOL_TOKEN },
  { label: 'Show In Info', field: 'showInInfo', ...BOOL_TOKEN },
  { label: 'Show Buff Icon', field: 'showBuffIcon', ...BOOL_TOKEN },
  { label: 'Free', field: 'free', ...BOOL_TOKEN },
  { label: 'Auto Issue', field: 'autoIssue', ...BOOL_TOKEN },
  { label: 'Max Boosts', field: 'maxBoosts', ...number },
  { label: 'Icon Name', field: 'iconName', ...text, picker: IconLibraryPicker },
  { label: 'VisualFX (.pfx)', field: 'visualFX', ...text, picker: OwnEffectPicker },
]

/**
 * The order is that of the form. The first group is spread, so its rows stand at the top level,
 * while the second is one entry that holds its rows under a heading. A new field belongs in one of
 * the two groups, and must exist on `PowerRecord`.
 */
export const CHAIN_POWER_FIELDS: readonly FormRow<PowerRecord>[] = [
  ...WORKINGS,
  { fold: 'Stacks, gates and display', rows: LIMITS },
]
