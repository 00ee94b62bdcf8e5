/*
 * Describes the form for the header of a class as data: each row has a label and mostly a field of
 * the record with its control. Where a plain field is not enough, a row has a function of the
 * record, for a computed note, a text to show or the changes that an edit makes. The caller
 * decides whether the internal name can be edited, and two rows are set apart for experts.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { type ArchetypeRecord, ARCHETYPE_ORIGINS } from '#ui/records/archetypes/archetype.ts'
import { asTyped } from '#ui/records/displayTexts.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { storeGatingNote } from '../builder/inheritance.ts'
import { orderRestrictions, SPECIAL_RESTRICTION_TOKENS } from './archetypeWorkspace.ts'

/**
 * Gives undefined if the archetype has no base, which the note of the origins leaves out.
 */
const gatingNoteOf = (archetype: ArchetypeRecord) => {
  const base = baseOf(archetype)
  return base && storeGatingNote(base, 'The base archetype')
}

/** The form rows for the header of a class file. */
export const headerFields = (isNameLocked: boolean): FormRows<ArchetypeRecord> => [
  {
    label: 'Display Name',
    field: 'displayName',
    control: 'text',
    placeholder: 'e.g., Psi Blaster',
    note: 'Player-facing name. The internal name stays as it is.',
    sets: ({ displayName }) => asTyped('displayName', displayName),
  },
  isNameLocked
    ? {
        label: 'Internal Name',
        // This row has no field, so there is nothing that it could edit. The prefix is added for
        // display: the name Psi_Eye is shown as Class_Psi_Eye.
        shows: ({ name }) => `Class_${name}`,
        note: 'Field name is locked. The value is set by the wizard.',
      }
    : { label: 'Internal Name', field: 'name', control: 'text', note: 'The class is named Class_ and this.' },
  {
    label: 'Primary Category',
    field: 'primaryCategory',
    control: 'text',
    placeholder: 'e.g., Blaster_RANGED',
  },
  {
    label: 'Secondary Category',
    field: 'secondaryCategory',
    control: 'text',
    placeholder: 'e.g., Blaster_SUPPORT',
  },
  { label: 'Power Pool Category', field: 'powerPoolCategory', control: 'text', placeholder: 'Pool' },
  {
    label: 'Icon Filename',
    field: 'icon',
    control: 'text',
    placeholder: 'e.g., archetypeicon_psiblaster.tga',
    picker: IconLibraryPicker,
  },
  {
    label: 'Allowed Origins',
    field: 'allowedOrigins',
    control: 'text',
    wide: true,
    placeholder: ARCHETYPE_ORIGINS.join(', '),
    // The second part may be missing. Filtering before joining keeps a stray space, or the word
    // "undefined", out of the note.
    note: archetype =>
      ['Comma-separated origin tokens exactly as the binner expects them.', gatingNoteOf(archetype)]
        .filter(Boolean)
        .join(' '),
  },
  {
    label: 'Short Help Text',
    field: 'displayShortHelp',
    control: 'lines',
    placeholder: 'Brief archetype description shown in UI.',
    // The default stands in for a text that is undefined, so that asTyped gets a string in that
    // case too.
    sets: ({ displayShortHelp = '' }) => asTyped('displayShortHelp', displayShortHelp),
  },
  {
    label: 'Help Text',
    field: 'displayHelp',
    control: 'lines',
    placeholder: 'Longer archetype description shown in UI.',
    sets: ({ displayHelp = '' }) => asTyped('displayHelp', displayHelp),
  },
  {
    group: 'Advanced Header Fields',
    only: 'expert',
    rows: [
      {
        label: 'Special Restrictions',
        field: 'specialRestrictions',
        control: 'tokens',
        options: SPECIAL_RESTRICTION_TOKENS,
        note: 'Written as a comma-separated list, such as Kheldian, Hero. Words of the base file that are not known here are kept as they are.',
        // Needs the record from before the edit, because unknown words are taken from there and
        // not from the new choice. With 'Hero, Custom' before and 'Hero' chosen, the result is
        // 'Hero, Custom'. Known words end up in the order of the options, whatever the order of
        // the clicks.
        sets: ({ specialRestrictions }: ArchetypeRecord, before: ArchetypeRecord) => ({
          specialRestrictions: orderRestrictions(specialRestrictions, before.specialRestrictions),
        }),
      },
      {
        label: 'Connect HP and Status',
        field: 'connectHpAndStatus',
        control: 'choice',
        placeholder: 'Select value',
        options: ['kTrue', 'kFalse'],
      },
    ],
  },
]
