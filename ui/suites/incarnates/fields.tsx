/*
 * Lays out the rows of the incarnate power form, one exported list for each section of the editor.
 * Small builders turn a field's name, help and examples into a row, and the exported lists wrap
 * those rows so that they work on the right part of the power: its own properties, or the nested
 * fields, assets and extras. Rows with a component of their own bring their own control. Some rows
 * are marked for beginner or expert mode only. The lists are plain data, so what a row does to the
 * record is up to the form and to those components.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRow, FormRows } from '#ui/kit/form/fieldRows.ts'
import { withFollowingPath } from '#ui/records/incarnates/incarnateDraft.ts'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { EFFECT_AREAS, ENTITY_TARGETS, POWER_TYPES } from '#ui/records/powersets/powerEnumerations.ts'
import { AttackTypesPicker } from './AttackTypesPicker.tsx'
import { fieldMap } from './fieldMap.tsx'
import { MODIFIER_LIST } from './modifiers.ts'
import { PathField } from './PathField.tsx'
import { PowerStartOptions } from './PowerStartOptions.tsx'
import { referenceList } from './referenceList.tsx'
import { SlotField } from './SlotField.tsx'

/**
 * Rows of this type work on the whole power. Those for its nested field map have the type
 * FieldRow.
 */
type Rows = FormRows<IncarnatePower>

/**
 * Rows with a component of their own have no field property, so those that edit a property name it
 * in edits. An emptied tier counts as 1, so the power isn't left without a number.
 */
export const IDENTITY_FIELDS: Rows = [
  { component: SlotField, edits: ['slotKey'] },
  {
    label: 'Tier *',
    field: 'tier',
    control: 'number',
    whole: true,
    emptyAs: 1,
    help: 'How far along the slot the power stands.',
    examples: ['1', '2', '3'],
  },
  { component: PowerStartOptions },
  {
    label: 'Display Name *',
    field: 'displayName',
    control: 'text',
    placeholder: 'Ion Judgement',
    help: 'Name shown to players in-game (or a string-table token). This is the label users will recognize.',
    examples: ['Ion Judgement', 'P2646998027'],
    // A change of the name sets the path along with it. Only powerPath is taken from the result,
    // so anything else that the helper may return is left out of the change.
    sets: power => ({ powerPath: withFollowingPath(power).powerPath }),
  },
  { component: PathField, edits: ['powerPath'] },
]

/**
 * The field names in these rows are keys of the power's nested map, not properties of the power.
 * The rows therefore have to stand under an entry with inner set to fields, as in the exported
 * lists below.
 */
type FieldRow = FormRow<IncarnateFields>

/**
 * The label is the key itself, as in the other builders, so that users see the name used in the
 * file. An emptied box counts as null and not as 0, because 0 is a real value for fields such as
 * EnduranceCost. The step of 0.01 leaves room for values like 0.67.
 */
const number = (field: string, help: string, examples: readonly string[]): FieldRow => ({
  label: field,
  field,
  control: 'number',
  step: 0.01,
  emptyAs: null,
  help,
  examples,
})

/**
 * The options are the whole list to choose from, while the examples are only a few shown with the
 * help.
 */
const pick = (field: string, options: readonly string[], help: string, examples: readonly string[]): FieldRow => ({
  label: field,
  field,
  control: 'pick',
  options,
  help,
  examples,
})

/**
 * Taken from one picker and used for all, so a picker for icons must accept the same props as the
 * one for effects.
 */
type Picker = typeof OwnEffectPicker

/**
 * Without a picker the row is a plain text box. In this module only the icon and the effect files
 * pass one.
 */
const text = (field: string, help: string, examples: readonly string[], picker?: Picker): FieldRow => ({
  label: field,
  field,
  control: 'text',
  wide: true,
  help,
  examples,
  picker,
})

const lines = (field: string, help: string, examples: readonly string[]): FieldRow => ({
  label: field,
  field,
  control: 'lines',
  help,
  examples,
})

/** The fields of the power's own block. Each has the name of its line in the file. */
const BASIC: readonly FieldRow[] = [
  pick('Type', POWER_TYPES, 'How the power is activated.', ['kClick', 'kAuto', 'kToggle']),
  pick('Target', ENTITY_TARGETS, 'What the power is aimed at, or where it starts from.', [
    'kFoe',
    'kCaster',
    'kLocation',
  ]),
  pick('EntsAffected', ENTITY_TARGETS, 'Who can be affected once the target is found.', ['kFoe', 'kFriend', 'kCaster']),
  pick(
    'EntsAutoHit',
    ENTITY_TARGETS,
    'Defines targets that bypass to-hit checks. Useful for guaranteed self/team utility effects.',
    ['kNone', 'kCaster', 'kFriend'],
  ),
  number('Accuracy', 'How well the power hits: the base chance is multiplied by it.', ['1.3', '1.0', '1.8']),
  number('RechargeTime', 'Seconds until the power can be used again.', ['90', '120', '20']),
  number('EnduranceCost', 'Endurance that one activation takes.', ['20', '12', '0']),
  number('TimeToActivate', 'Seconds of casting before the power takes effect.', ['2', '1', '0']),
  number('InterruptTime', 'Seconds in which an attack can break off the casting.', ['0', '0.67', '2']),
  { component: AttackTypesPicker },
]

/**
 * No row here looks at EffectArea, so Arc can be filled in for a sphere as well as for a cone.
 */
const AREA: readonly FieldRow[] = [
  number('Range', 'How far away the target may be. The area begins there.', ['80 (ranged)', '0 (self/PBAoE)']),
  pick('EffectArea', EFFECT_AREAS, 'The shape in which targets are affected.', ['kCone', 'kSphere', 'kCharacter']),
  number('Radius', 'The size of a sphere, cone or cylinder.', ['40', '50', '80']),
  number('Arc', 'Cone width in degrees. Higher values widen cone attacks; often 0 for non-cone areas.', [
    '30',
    '45',
    '0',
  ]),
  number('MaxTargetsHit', 'The most targets that one activation affects.', ['16', '24', '32']),
]

/**
 * The raw string keeps the backslashes of the path. In an ordinary string, \P would turn into a
 * bare P and the folders would run together.
 */
const effectFile = (field: string, help: string): FieldRow =>
  text(field, help, [String.raw`menu\Powers\AnimFX\PlayerPowers\Incarnate_Judgment_Ion.pfx`], OwnEffectPicker)

/**
 * The names are keys of the map, so their letter case counts: include is in lower case, unlike the
 * others.
 */
const VISUALS: readonly FieldRow[] = [
  text(
    'IconName',
    'The picture of the power in the tray and in lists.',
    ['Incarnate_Judgement_Ion_Common.tga'],
    IconLibraryPicker,
  ),
  effectFile('VisualFX', 'The effect file that players see.'),
  effectFile('include', 'Additional FX include reference, commonly matching VisualFX.'),
  text('DisplayShortHelp', 'The short line in the tooltip.', ['P418947047', 'Short effect summary text']),
  lines('DisplayHelp', 'What the power does, at length.', ['P320938561', 'Detailed effect and usage text']),
  text('DisplayTargetShortHelp', 'The short line that the target of the power reads.', ['P3095982155']),
  lines('DisplayTargetHelp', 'What the target of the power reads, at length.', ['P1552119309']),
]

/**
 * The explicit space is needed because JSX drops the line break before the code element, which
 * would join it to the word "like".
 */
const ADVANCED_HINT = (
  <>
    Switch to Expert mode for complete top-level field control, including less common keys like{' '}
    <code>ActivateRequires</code> and <code>ModesDisallowed</code>.
  </>
)

/**
 * The fold stands beside the inner entry and not within it, as its text reads nothing from the
 * power. It appears for beginners only, since it tells them to switch modes.
 */
export const BEHAVIOR_FIELDS: Rows = [
  { inner: 'fields', rows: BASIC },
  {
    fold: 'Need more behavior fields?',
    only: 'beginner',
    rows: [{ component: () => <p className="col-span-full text-muted">{ADVANCED_HINT}</p> }],
  },
]

export const AREA_FIELDS: Rows = [{ inner: 'fields', rows: AREA }]

/**
 * The fold works on the power's assets, apart from the field map above. An icon reference is a
 * single text there, while the other three are lists, each with an editor made by referenceList.
 */
export const VISUAL_FIELDS: Rows = [
  { inner: 'fields', rows: VISUALS },
  {
    fold: 'Additional Asset References',
    rows: [
      {
        inner: 'assets',
        rows: [
          {
            label: 'Asset Icon Reference',
            field: 'iconRef',
            control: 'text',
            isNote: true,
            placeholder: 'Optional local icon asset reference',
          },
          { component: referenceList('animationRefs', 'Animation References', 'AnimName_Reference') },
          {
            component: referenceList(
              'pfxRefs',
              'PFX References',
              String.raw`menu\\Powers\\AnimFX\\PlayerPowers\\Example.pfx`,
            ),
          },
          { component: referenceList('sfxRefs', 'SFX References', String.raw`Sound\\Powers\\Example`) },
        ],
      },
    ],
  },
]

/**
 * The whole section is one list row. What a block looks like and how it is added or copied is set
 * in modifiers.ts.
 */
export const MODIFIER_FIELDS: Rows = [MODIFIER_LIST]

/**
 * The full map edits the same values as the rows of the earlier sections: a Range changed here is
 * the one shown under the area fields. The unknown fields are a separate map within extras, and
 * the review counts them separately.
 */
export const EXPERT_FIELDS: Rows = [
  {
    fold: 'Advanced / Expert Fields',
    isOpen: true,
    only: 'expert',
    rows: [
      { component: fieldMap('fields', 'Full Top-Level Field Map', 'FieldName', 'FieldValue') },
      {
        inner: 'extras',
        rows: [
          { component: fieldMap('unknownTopLevelFields', 'Unknown Top-Level Fields', 'UnknownField', 'UnknownValue') },
          {
            label: 'Raw Source',
            field: 'rawSource',
            control: 'lines',
            placeholder: 'Raw imported source payload...',
            note: "The file that the power came from. Texts of the game's own that it names count as known.",
          },
        ],
      },
    ],
  },
  {
    // Takes the place of the expert fold, which beginners don't see, so that the section isn't
    // empty for them.
    component: () => (
      <p className="col-span-full text-muted">
        Need low-level field control? Switch to Expert mode to edit full key/value maps and unknown fields.
      </p>
    ),
    only: 'beginner',
  },
]
