/*
 * Declares the form rows for the identity and base steps of the archetype editor. Most rows are
 * plain data, but their placeholders, notes and options can be functions of the record, so that
 * file names, icon names and the list of bases follow its side and name. The base choice is a
 * small form nested in a row of its own: BaseChoice puts itself between that form and the record's
 * onChange, to catch changes that would lose stat overrides.
 */
import { archetypeIconName } from '#ui/defs/archetypes/archetypeNames.ts'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { changeTogether } from '#ui/kit/form/offerUndo.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { type ArchetypeRecord, ARCHETYPE_ORIGINS, isVillainArchetype } from '#ui/records/archetypes/archetype.ts'
import { TAKE_DEFINITIONS } from '#ui/records/archetypes/stockClass.ts'
import { asTyped } from '#ui/records/displayTexts.ts'
import { listHeroArchetypes, listVillainArchetypes } from '#ui/reference/archetypeCatalog.ts'
import { applyBaseArchetype, baseOf } from './builder/chooseBase.ts'
import { FactionChoice } from './builder/FactionChoice.tsx'
import { IconReference } from './builder/IconReference.tsx'
import { inheritedNote } from './builder/inheritance.ts'

type Rows = FormRows<ArchetypeRecord>

/**
 * Joined once, as the same list serves as the placeholder and in the note of the origins field.
 */
const ORIGINS = ARCHETYPE_ORIGINS.join(', ')

/**
 * Gives only the start of the file name; the underscore and the name are added where it is used,
 * as in V_PC_YourName.def.
 */
const prefixOf = (archetype: ArchetypeRecord) => (isVillainArchetype(archetype) ? 'V_PC' : 'PC')

const usualIcon = (archetype: ArchetypeRecord, name: string) => archetypeIconName(name, isVillainArchetype(archetype))

/** Whether a class has help texts apart from its description: it was made from an existing class, or imported. */
const hasOwnTexts = ({ displayHelp }: ArchetypeRecord) => displayHelp !== undefined

export const IDENTITY_FIELDS: Rows = [
  {
    label: 'Internal Name *',
    field: 'name',
    control: 'text',
    placeholder: 'PsionicTank',
    help: 'Filename-safe identifier. Used as PC_<Name>.def, for villains V_PC_<Name>.def.',
    examples: ['PsionicTank', 'ShadowAssassin', 'ForceController'],
    // Shows the file name as it would be now: PsionicTank gives PC_PsionicTank.def for a hero, and
    // an empty name gives PC_YourName.def.
    note: archetype =>
      `No spaces. CamelCase or underscores. Will become ${prefixOf(archetype)}_${archetype.name || 'YourName'}.def`,
    suggest: true,
  },
  {
    label: 'Display Name *',
    field: 'displayName',
    control: 'text',
    placeholder: 'Psionic Tank',
    help: 'What players see in the character creation UI.',
    examples: ['Psionic Tank', 'Shadow Assassin', 'Force Controller'],
    suggest: true,
    sets: ({ displayName }) => asTyped('displayName', displayName),
  },
  {
    label: 'Description',
    field: 'description',
    control: 'lines',
    placeholder: 'A mystical combatant who blends magic and melee...',
    // With help texts of its own, a class uses the description only to fill in for an empty one,
    // so the note has to change with the record.
    note: archetype =>
      hasOwnTexts(archetype)
        ? 'Used in-game wherever one of the two texts below is empty.'
        : 'Used for the DisplayHelp tooltip in-game.',
  },
  {
    label: 'Short Help Text',
    field: 'displayShortHelp',
    control: 'lines',
    placeholder: 'Brief archetype description shown in UI.',
    when: hasOwnTexts,
    // This field can be undefined in a record, so the default hands asTyped a string in that case.
    sets: ({ displayShortHelp = '' }) => asTyped('displayShortHelp', displayShortHelp),
  },
  {
    label: 'Help Text',
    field: 'displayHelp',
    control: 'lines',
    placeholder: 'Longer archetype description shown in UI.',
    when: hasOwnTexts,
    sets: ({ displayHelp = '' }) => asTyped('displayHelp', displayHelp),
  },
  {
    label: 'Icon (optional)',
    field: 'icon',
    control: 'text',
    wide: true,
    // Uses the real name as soon as there is one, whereas the note below keeps the general pattern
    // with "<Name>".
    placeholder: archetype => usualIcon(archetype, archetype.name || 'YourName'),
    picker: IconLibraryPicker,
    note: archetype => `Filename of your .tga icon. Leave blank to use ${usualIcon(archetype, '<Name>')}.`,
  },
  { component: IconReference },
]

/**
 * The list is chosen anew from the record on each call, so a change of side brings the other bases
 * without any state to keep in step.
 */
const basesOf = (archetype: ArchetypeRecord) =>
  isVillainArchetype(archetype) ? listVillainArchetypes() : listHeroArchetypes()

const sideOf = (archetype: ArchetypeRecord) => (isVillainArchetype(archetype) ? 'villain' : 'hero')

/**
 * The faction comes before the base because it decides which bases the choice below it offers.
 */
const BASE_CHOICE: Rows = [
  { component: FactionChoice },
  {
    label: 'Based On *',
    field: 'baseArchetypeId',
    control: 'choice',
    wide: true,
    options: archetype =>
      basesOf(archetype).map(({ id, displayName }) => ({ value: id, label: `${displayName} (${id})` })),
    // No picked id can still mean that there is a base: an imported class stands for itself. Only
    // when baseOf finds none does the text ask for a choice.
    placeholder: archetype =>
      baseOf(archetype) ? 'Itself, as it was imported' : `Pick a ${sideOf(archetype)} base archetype...`,
    help: "Your archetype will share this base's attribute tables, resistance curves, and mod tables. You only change header fields.",
    examples: [
      'PC_Tanker — high HP, melee focus',
      'PC_Blaster — low HP, high damage',
      'V_PC_Brute — villain melee with fury mechanic',
    ],
    // An empty catalog is handled first, as there is then nothing to pick and the user has to be
    // told how to get the data. Otherwise the note tells what the base hands down, or is undefined
    // as long as there is no base.
    note: archetype => {
      if (basesOf(archetype).length === 0)
        return `The reference data holds no ${sideOf(archetype)} archetypes. To get them, ${TAKE_DEFINITIONS}.`
      const base = baseOf(archetype)
      return base && inheritedNote(base)
    },
    sets: applyBaseArchetype,
  },
]

/**
 * The choice of the base class. Stat overrides belong to one base: another choice drops them, tells the user, and
 * offers an undo.
 */
function BaseChoice(form: OwnRowProps<ArchetypeRecord>) {
  const { record, onChange } = form
  // Works out the result of the update before passing it on. If the record has stat overrides and
  // the result has none, the change goes through changeTogether with a message; any other change
  // goes straight to onChange. The update runs here just for a look at its result, so it must be a
  // pure function of the record.
  const change: typeof onChange = update => {
    if (record.statOverrides && !update(record).statOverrides)
      changeTogether(onChange, update, 'The numbers that you had changed went with their base class.')
    else onChange(update)
  }
  // The onChange attribute has to stand after the spread of form, which brings an onChange of its
  // own. In the other order the form's handler would win and overrides would be dropped without a
  // word.
  return (
    <div className="tm-inner">
      <RecordForm rows={BASE_CHOICE} {...form} onChange={change} entityType="Archetype" />
    </div>
  )
}

/**
 * The first row is a component and has no field property, so edits names the fields that its
 * nested form offers.
 */
export const BASE_FIELDS: Rows = [
  { component: BaseChoice, edits: ['faction', 'baseArchetypeId'] },
  {
    label: 'Primary Category *',
    field: 'primaryCategory',
    control: 'text',
    // Suggests the category of the base itself, so a class built on a Tanker sees the Tanker's.
    // The fixed example shows only when there is no base or its header lacks the field.
    placeholder: archetype => baseOf(archetype)?.header.PrimaryCategory ?? 'Blaster_RANGED',
    help: 'The category tag for primary powersets this archetype can choose. Must match a real Category defined in your Powersets.',
    examples: ['Blaster_RANGED', 'Tanker_DEFENSE', 'Custom_Arcane'],
  },
  {
    label: 'Secondary Category *',
    field: 'secondaryCategory',
    control: 'text',
    placeholder: archetype => baseOf(archetype)?.header.SecondaryCategory ?? 'Blaster_SUPPORT',
    help: 'The category tag for secondary powersets.',
    examples: ['Blaster_SUPPORT', 'Tanker_MELEE', 'Custom_Arcane_Support'],
  },
  {
    label: 'Allowed Origins',
    field: 'allowedOrigins',
    control: 'text',
    only: 'expert',
    wide: true,
    placeholder: ORIGINS,
    note: `Comma-separated list. Any combination of: ${ORIGINS}.`,
  },
  {
    label: 'Power Pool Category',
    field: 'powerPoolCategory',
    control: 'text',
    only: 'expert',
    placeholder: 'Pool',
    note: 'The default Pool matches all canonical archetypes.',
  },
  {
    label: 'Connect HP & Status',
    field: 'connectHpAndStatus',
    control: 'choice',
    only: 'expert',
    options: [{ value: 'kFalse', label: 'kFalse (default)' }, 'kTrue'],
  },
]
