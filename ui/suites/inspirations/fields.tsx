/*
 * Lists the rows of the inspiration form, one list for the identity step and one for the effect
 * step. The rows are data for the shared form: each field row names the field it edits, and some
 * add functions that decide whether the row is there, what else changes with it or which note it
 * has. The picked families steer the effect step: they set the single effectType, bring up the
 * effect note and, with 'custom', the raw modifiers. Those modifiers have rows of their own, which
 * describe one entry of the list.
 */
import { OwnEffectPicker } from '#ui/assets/picker/OwnEffectPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import { MAX_INSPIRATION_FAMILIES } from '#ui/records/inspirations/inspiration.ts'
import { EFFECT_FAMILY_OPTIONS } from '#ui/records/inspirations/inspirationFamilies.ts'
import { type InspirationAttribMod, normalizeInspirationMod } from '#ui/records/inspirations/inspirationMod.ts'
import { INSPIRATION_TIER_OPTIONS } from '#ui/records/inspirations/inspirationTiers.ts'
import { EffectNote } from './EffectNote.tsx'
import { IconPicker } from './IconPicker.tsx'

type Rows = FormRows<Inspiration>

/**
 * Whether the raw modifiers are shown. Existing ones are shown even without "Custom", because they are still checked
 * and the user must be able to remove them.
 */
const hasModifiers = ({ effectTypes, attribMods }: Inspiration) =>
  effectTypes.includes('custom') || attribMods.length > 0

/**
 * Internal Name and Display Name are the two fields that the editor needs before this step counts
 * as complete. A change of the display name may also write displayShortHelp, and that test looks
 * at the record before the change: if both were 'Luck' and the name becomes 'Lucky', the tooltip
 * becomes 'Lucky' too, but a tooltip 'Self Heal' stays. Comparing with the new name instead would
 * miss the match, as the tooltip still holds the old one.
 */
export const IDENTITY_FIELDS: Rows = [
  {
    label: 'Internal Name *',
    field: 'name',
    control: 'text',
    placeholder: 'My_Inspiration',
    help: 'Technical name used in game code. No spaces — use underscores.',
    examples: ['Respite', 'Break_Free', 'My_Custom_Inspiration'],
    note: 'No spaces — use underscores (Break_Free)',
  },
  {
    label: 'Display Name *',
    field: 'displayName',
    control: 'text',
    placeholder: 'Lucky Charm',
    help: 'What players see in-game.',
    examples: ['Respite', 'Break Free', 'Lucky Charm'],
    // The tooltip follows the display name until the user writes another one.
    sets: (now, before) =>
      before.displayShortHelp === before.displayName ? { displayShortHelp: now.displayName } : {},
  },
  {
    label: 'Description',
    field: 'description',
    control: 'lines',
    placeholder: 'This inspiration...',
    help: 'Full description shown in the inspiration info window.',
    examples: ['A surge of determination that restores a large amount of health'],
  },
  {
    label: 'Icon Reference',
    field: 'icon',
    control: 'text',
    placeholder: '(auto — e.g. Inspiration_Health_Lvl_1.tga)',
    help: 'Icon file name. Leave blank to auto-derive from the effect family and tier (canonical Inspiration_*_Lvl_*.tga pattern).',
    examples: ['Inspiration_Health_Lvl_1.tga', 'Inspiration_Damage_Lvl_3.tga'],
    picker: IconPicker,
    wide: true,
  },
  {
    fold: 'Help Text',
    only: 'expert',
    rows: [
      {
        label: 'Short Help Text',
        field: 'displayShortHelp',
        control: 'text',
        placeholder: 'Brief tooltip text',
        help: 'Brief tooltip shown on hover.',
        examples: ['Self Heal', 'Self +Damage'],
      },
      {
        label: 'Full Help Text',
        field: 'displayHelp',
        control: 'lines',
        placeholder: 'Full inspiration help text...',
        help: 'Detailed description shown in the info window.',
        examples: ['You feel revitalized, recovering a portion of your health...'],
      },
    ],
  },
]

/**
 * These rows edit one entry of attribMods, not the inspiration. A cleared Scale or Duration is
 * stored as null, so an empty box can be told from a typed 0. The values in the two choice lists
 * are stored as they stand, so the aspect and stack type in EMPTY_CUSTOM_MOD have to be among
 * them.
 */
const MOD_FIELDS: FormRows<InspirationAttribMod> = [
  { label: 'Attrib *', field: 'attrib', control: 'text', placeholder: 'kHeal' },
  { label: 'Aspect *', field: 'aspect', control: 'choice', options: ['kCur', 'kAbs', 'kStr', 'kRes'] },
  { label: 'Table', field: 'table', control: 'text', placeholder: 'Melee_Ones' },
  { label: 'Scale', field: 'scale', control: 'number', step: 0.01, emptyAs: null },
  { label: 'Duration (sec)', field: 'duration', control: 'number', emptyAs: null },
  {
    label: 'Stack Type',
    field: 'stackType',
    control: 'choice',
    options: ['kStack', 'kReplace', 'kIgnore', 'kExtend', 'kOverlap'],
  },
  {
    label: 'Requires (optional)',
    field: 'requires',
    control: 'text',
    placeholder: 'isPvPMap? InspirationBonus source.LoyaltyOwned? ! ||',
    wide: true,
  },
]

/** The values of a new raw modifier. */
const EMPTY_CUSTOM_MOD = {
  attrib: '',
  aspect: 'kCur',
  table: 'Melee_Ones',
  scale: 1,
  duration: 0,
  stackType: 'kStack',
  requires: '',
}

/**
 * The raw modifiers have two rows with the same condition: beginners get a count, experts the
 * editable list. Both need the same test, or modifiers could be visible at one level and hidden at
 * the other. In the two override fields 0 stands for the canonical value, as their help says, and
 * not for a scale or duration of zero.
 */
export const EFFECT_FIELDS: Rows = [
  {
    label: 'Effect Families (pick 1–2)',
    field: 'effectTypes',
    control: 'tokens',
    options: EFFECT_FAMILY_OPTIONS,
    most: MAX_INSPIRATION_FAMILIES,
    help: 'One family = classic inspiration. Two families = dual-type inspiration (canonical: Endurance+Healing, Defense+Resistance, Accuracy+Damage). Custom lets you author raw AttribMods in expert mode.',
    examples: ['Healing (Respite)', 'Accuracy + Damage (Tactical)', 'Defense + Resistance (Guarded)'],
    // Gives false once a family is picked, so the text is there just while the list is empty. The
    // editor tests the same thing to decide whether the Effect step is complete, so the two
    // conditions should change together.
    note: ({ effectTypes }) => effectTypes.length === 0 && 'Select at least one effect family to continue.',
    // Keeps effectType equal to the first picked family: ['damage', 'accuracy'] gives 'damage'.
    // When the last family is removed there is no first entry, and the old effectType stays
    // instead of becoming undefined. So effectType can hold a family while nothing is picked, and
    // code that needs to know whether there is a choice must look at effectTypes.
    sets: ({ effectTypes, effectType }) => ({ effectType: effectTypes[0] ?? effectType }),
  },
  { component: EffectNote, when: ({ effectTypes }) => effectTypes.length > 0 },
  {
    label: 'Tier',
    field: 'tier',
    control: 'choice',
    options: INSPIRATION_TIER_OPTIONS,
    help: 'Strength tier. Small/Medium/Large map to the canonical Inspirations powersets and Lvl_1/2/3 icons.',
    examples: ['Small (Lvl 1)', 'Medium (Lvl 2)', 'Large (Lvl 3)'],
  },
  {
    label: 'Target',
    field: 'targetType',
    control: 'choice',
    options: ['Self', 'Ally'],
    help: "Who the inspiration affects. Canonical inspirations are self-targeted (kCaster); an ally target serializes as kFriend (the game's same-side token — there is no kAlly in the DEF grammar).",
    examples: ['Self (kCaster)', 'Ally (kFriend)'],
  },
  {
    label: 'Stats & Effects Description',
    field: 'stats',
    control: 'lines',
    placeholder: 'e.g., Self +50% Damage for 60 seconds',
    help: 'Human-readable list of effects this inspiration grants (display only).',
    examples: ['+25% Damage for 60s', 'Heals 25% HP instantly'],
  },
  {
    fold: 'Expert Overrides',
    only: 'expert',
    rows: [
      {
        label: 'Custom Powerset Name',
        field: 'setName',
        control: 'text',
        placeholder: '(blank = tier set)',
        help: 'Leave blank to join the canonical tier powerset (Inspirations.Small/Medium/Large). Set a name to create your own Inspirations.<Name> powerset.',
        examples: ['Holiday', 'My_Custom_Set'],
      },
      {
        label: 'Visual FX Path',
        field: 'visualFX',
        control: 'text',
        placeholder: '(auto — family default)',
        help: 'Path to the .pfx particle effects file. Leave blank to use the family default.',
        examples: ['menu\\Powers\\AnimFX\\InspirationsGreen.pfx'],
        picker: OwnEffectPicker,
      },
      {
        label: 'Scale Override',
        field: 'scaleOverride',
        control: 'number',
        step: 0.01,
        help: "Override the family's canonical tier scale. 0 = use canonical value.",
        examples: ['0 (canonical)', '2.5', '0.33'],
      },
      {
        label: 'Duration Override (sec)',
        field: 'durationOverride',
        control: 'number',
        help: "Override the family's canonical buff duration. 0 = use canonical value.",
        examples: ['0 (canonical)', '60', '240'],
      },
    ],
  },
  {
    label: 'Custom AttribMods',
    only: 'beginner',
    when: hasModifiers,
    // This row names no field and only shows a text. Right after 'custom' is picked, with no
    // modifier added yet, it starts with '0 of your own'.
    shows: ({ attribMods }) => `${attribMods.length} of your own. Switch to Expert to change them.`,
    wide: true,
  },
  {
    list: 'attribMods',
    only: 'expert',
    when: hasModifiers,
    label: 'Custom AttribMods',
    itemLabel: 'AttribMod',
    note: 'Raw AttribMod list. Every def key must exist in the canonical grammar — attrib and aspect are required.',
    rows: MOD_FIELDS,
    // An entry is titled by its attrib, which is empty in a new one until the user fills it in.
    title: ({ attrib }) => attrib,
    // The defaults go through normalizeInspirationMod, which turns the plain constant into the
    // modifier that the list holds. The constant is shared by all new entries, so it must not be
    // changed in place.
    create: () => normalizeInspirationMod(EMPTY_CUSTOM_MOD),
  },
]
