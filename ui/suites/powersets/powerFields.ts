/*
 * Describes, as data, the form in which the powers of a powerset are edited. POWER_FIELDS joins
 * smaller tables of rows into the form of one power, and POWER_LIST hangs that form under the
 * field powers of the set. Where one input stands for several fields, its sets function gets the
 * power after the change, and if it needs it the one before, and returns the other fields to
 * change with it. That is how pairs such as name and internalName stay equal, so a new input for
 * one half of a pair has to set the other half too.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import { isPowerBlockKey } from '#ui/defs/powersets/powerBlock.ts'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { asTyped, followedTexts } from '#ui/records/displayTexts.ts'
import { followedReach } from '#ui/records/followedReach.ts'
import { addedPower, copiedPower, followedName } from '#ui/records/powersets/newPowers.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import {
  ATTACK_TYPES,
  BOOST_TYPES,
  EFFECT_AREAS,
  ENTITY_TARGETS,
  POWER_MODES,
  POWER_TYPES,
} from '#ui/records/powersets/powerEnumerations.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { ATTRIB_MOD_LIST } from '#ui/tools/editor/attribModRows.ts'
import { otherLines } from '#ui/tools/editor/otherLines.tsx'

type Rows = FormRows<Power>

/** A number field. An empty one means the usual value of the file, not 0. */
const number = { control: 'number', emptyAs: null } as const

/**
 * Condition for Radius and Arc. It tests against the one value without an area, so a power whose
 * effect area is still empty or unknown counts as having one.
 */
const hasArea = ({ effectArea }: Power) => effectArea !== 'kCharacter'

const MAIN_FIELDS: Rows = [
  {
    label: 'Display Name',
    field: 'displayName',
    control: 'text',
    placeholder: 'Fire Ball',
    help: 'What players see in-game.',
    // The order matters: the names are worked out first and laid over the power, so that
    // followedTexts compares the power as it will be, with its new internal name, to the power as
    // it was. Given the bare power, it would still see the old internal name.
    sets: (now, before) => {
      const names = { ...asTyped('displayName', now.displayName), ...followedName(now, before) }
      return { ...names, ...followedTexts({ ...now, ...names }, before) }
    },
  },
  {
    label: 'Internal Name',
    field: 'name',
    control: 'text',
    placeholder: 'Fire_Ball',
    help: 'How files and servers know the power. Characters who have it lose it when the name changes.',
    // The typed name is already in now, so followedTexts can compare it with before without the
    // merge that the display name needs.
    sets: (now, before) => ({ internalName: now.name, ...followedTexts(now, before) }),
  },
  {
    label: 'Unlock Level',
    field: 'unlockLevel',
    control: 'number',
    whole: true,
    help: 'The level from which on players can pick the power. The first level counts as 0.',
    // The level is stored twice: typing 5 here leaves both unlockLevel and level at 5.
    sets: ({ unlockLevel }) => ({ level: unlockLevel }),
  },
  {
    label: 'Effect Type',
    field: 'effectType',
    control: 'choice',
    options: POWER_TYPES,
    // What the file says when the power sets nothing.
    placeholder: 'kClick',
    help: 'How the power is set off: by a click, as a toggle, or always.',
  },
  {
    label: 'Description / Help',
    field: 'displayHelp',
    control: 'lines',
    placeholder: 'Hurls an exploding ball of fire...',
    help: 'What players read about the power.',
    // The description is a plain copy of the help. It comes after the fields from asTyped, so it
    // would win if they held a description as well.
    sets: ({ displayHelp }) => ({ ...asTyped('displayHelp', displayHelp), description: displayHelp }),
  },
]

/**
 * The spread gives each row its control and the null for an emptied input, so a new number needs
 * little more than a label and a field. Accuracy adds a step of 0.1 because it is set in
 * fractions.
 */
const NUMBERS: Rows = [
  { label: 'Accuracy', field: 'accuracy', ...number, step: 0.1 },
  { label: 'Recharge Time', field: 'rechargeTime', ...number },
  { label: 'Endurance Cost', field: 'enduranceCost', ...number },
  { label: 'Range', field: 'range', ...number },
  { label: 'Radius', field: 'radius', ...number, when: hasArea },
  { label: 'Arc', field: 'arc', ...number, when: hasArea },
  { label: 'Activation Time', field: 'timeToActivate', ...number },
  { label: 'Secondary Range', field: 'rangeSecondary', ...number, only: 'expert' },
  { label: 'Interrupt Time', field: 'interruptTime', ...number, only: 'expert' },
  { label: 'Activate Period', field: 'activatePeriod', ...number, only: 'expert' },
  { label: 'Travel Suppression', field: 'travelSuppression', ...number, only: 'expert' },
  { label: 'Idea Cost', field: 'ideaCost', ...number, only: 'expert' },
]

/**
 * Here the folds carry the expert mark, so the rows inside them do not repeat it. The two nested
 * inner rows lead down to extras.unknownTopLevelFields, which makes the component for other lines
 * work on that object and not on the power itself.
 */
const EXPERT_FIELDS: Rows = [
  {
    fold: 'Who is affected, and what enhances it',
    only: 'expert',
    rows: [
      { label: 'Ents Affected', field: 'entsAffected', control: 'tokens', options: ENTITY_TARGETS },
      { label: 'Ents Auto Hit', field: 'entsAutoHit', control: 'tokens', options: ENTITY_TARGETS },
      { label: 'Boosts Allowed', field: 'boostsAllowed', control: 'tokens', options: BOOST_TYPES },
      { label: 'Modes Disallowed', field: 'modesDisallowed', control: 'tokens', options: POWER_MODES },
    ],
  },
  {
    fold: 'Texts and looks',
    only: 'expert',
    rows: [
      {
        label: 'Short Help',
        field: 'displayShortHelp',
        control: 'text',
        // The short help has no plain copy in a second field, unlike the full help, so what
        // asTyped returns is enough.
        sets: (now: Power) => asTyped('displayShortHelp', now.displayShortHelp),
      },
      { label: 'Victim Hit Message', field: 'displayVictimHit', control: 'text' },
      { label: 'Power Redirector', field: 'powerRedirector', control: 'text' },
    ],
  },
  {
    fold: 'Which levels and difficulties have it',
    only: 'expert',
    rows: [
      { label: 'AI Max Level', field: 'aiMaxLevel', ...number },
      { label: 'AI Min Rank Con', field: 'aiMinRankCon', ...number },
      { label: 'AI Max Rank Con', field: 'aiMaxRankCon', ...number },
      { label: 'Min Difficulty', field: 'minDifficulty', ...number },
      { label: 'Max Difficulty', field: 'maxDifficulty', ...number },
    ],
  },
  {
    fold: 'Other lines and notes',
    only: 'expert',
    rows: [
      {
        inner: 'extras',
        rows: [
          {
            inner: 'unknownTopLevelFields',
            rows: [{ component: otherLines('Other lines of this power', isPowerBlockKey) }],
          },
        ],
      },
      { label: 'Damage', field: 'damage', control: 'text', isNote: true },
      { label: 'Effects', field: 'effects', control: 'text', isNote: true },
      { label: 'Animation', field: 'animation', control: 'text', isNote: true },
      { label: 'Color', field: 'color', control: 'text', isNote: true },
      { label: 'Style', field: 'style', control: 'text', isNote: true },
    ],
  },
]

/**
 * The order here is the order of the form. Target and Effect Area share followedReach, because the
 * reach of a power depends on both and has to be looked at again when either changes.
 */
const POWER_FIELDS: Rows = [
  ...MAIN_FIELDS,
  ATTRIB_MOD_LIST,
  {
    group: 'Aim',
    rows: [
      { label: 'Target', field: 'target', control: 'choice', options: ENTITY_TARGETS, sets: followedReach },
      { label: 'Effect Area', field: 'effectArea', control: 'choice', options: EFFECT_AREAS, sets: followedReach },
      { label: 'Attack Type', field: 'attackTypes', control: 'tokens', options: ATTACK_TYPES },
    ],
  },
  { group: 'Numbers', isDense: true, rows: NUMBERS },
  {
    label: 'Icon Name',
    field: 'iconName',
    control: 'text',
    placeholder: 'FireBlast_FireBall.tga',
    picker: IconLibraryPicker,
    wide: true,
    // For a power the edited field is iconName and the copy is icon. The rows of the powerset do
    // it the other way round.
    sets: ({ iconName }) => ({ icon: iconName }),
  },
  {
    label: 'Visual FX',
    field: 'visualFX',
    control: 'text',
    placeholder: 'Powers\\Fire\\FireBall.pfx',
    help: 'The animation file that the power plays: one of the game, or one of yours.',
    picker: OwnEffectPicker,
    wide: true,
  },
  ...EXPERT_FIELDS,
]

/**
 * Inside these rows, now and before are single powers, not the powerset. New and copied powers
 * come from the same module as followedName, which keeps the rules for naming a power in one
 * place.
 */
export const POWER_LIST: FormRows<Powerset> = [
  {
    list: 'powers',
    label: 'Powers',
    itemLabel: 'Power',
    note: 'No powers yet. Click Add Power to start building the powerset.',
    rows: POWER_FIELDS,
    create: addedPower,
    copy: copiedPower,
    isOrdered: true,
    look: 'beside',
    // A power of the first level gets the mark 0, which is a number and not a missing mark.
    mark: ({ unlockLevel }) => unlockLevel,
  },
]
