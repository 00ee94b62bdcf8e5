/*
 * Describes the form for the powerset itself, in three arrangements of the same rows. SET_FIELDS
 * is for a set whose place can still be chosen, through PlaceFields. The other two show class and
 * type as plain text and differ in whether the internal name can be typed. Display name and
 * internal name work together: changing the first may change the second, and the texts follow
 * both.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { asTyped, followedTexts } from '#ui/records/displayTexts.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { PlaceFields } from './PlaceFields.tsx'

/** The internal name, which follows the display name until the set is stored or another name is typed. */
function followedName(now: Powerset, before: Powerset): Partial<Powerset> {
  // The test looks at before, because now already has the new display name and would no longer
  // match. If the old name was what the old display name gives, it was never typed by hand and may
  // follow. The empty result leaves the name alone when it is spread.
  if (now.powersetPath || before.name !== toPowersetInternalName(before.displayName)) return {}
  const name = toPowersetInternalName(now.displayName)
  // Both fields hold the same name and have to change together.
  return { name, internalName: name }
}

type Rows = FormRows<Powerset>

const DISPLAY_NAME: Rows = [
  {
    label: 'Display Name',
    field: 'displayName',
    control: 'text',
    placeholder: 'Fire Blast',
    help: 'What players see in-game.',
    // The new names are merged into the set before followedTexts sees it, so that the texts follow
    // the new internal name and not the one about to be replaced.
    sets: (now, before) => {
      const names = { ...asTyped('displayName', now.displayName), ...followedName(now, before) }
      return { ...names, ...followedTexts({ ...now, ...names }, before) }
    },
  },
]

const INTERNAL_NAME: Rows = [
  {
    label: 'Internal Name',
    field: 'name',
    control: 'text',
    placeholder: 'Fire_Blast',
    help: 'How files and servers know the set. No spaces: use underscores.',
    // A name typed here no longer matches the display name, and this mismatch is what stops
    // followedName later.
    sets: (now, before) => ({ internalName: now.name, ...followedTexts(now, before) }),
  },
]

const TEXTS_AND_LOOKS: Rows = [
  {
    label: 'Full Help',
    field: 'displayHelp',
    control: 'lines',
    placeholder: 'Fire Blast allows you to engulf your foes in flames...',
    help: 'What players read when they choose their sets.',
    sets: ({ displayHelp }) => asTyped('displayHelp', displayHelp),
  },
  {
    label: 'Short Help',
    field: 'displayShortHelp',
    control: 'text',
    placeholder: 'Ranged Fire Damage',
    help: 'One line under the name of the set.',
    wide: true,
    sets: ({ displayShortHelp }) => asTyped('displayShortHelp', displayShortHelp),
  },
  {
    label: 'Icon Name',
    field: 'icon',
    control: 'text',
    placeholder: 'FireBlast_set.ico',
    picker: IconLibraryPicker,
    wide: true,
    // The set is edited through icon, and iconName is the copy.
    sets: ({ icon }) => ({ iconName: icon }),
  },
  {
    label: 'Description',
    field: 'description',
    control: 'lines',
    only: 'expert',
    help: 'Your own words about the set. Players read them only where it has no full help.',
  },
  { label: 'Costume Keys', field: 'costumeKeys', control: 'text', only: 'expert' },
  { label: 'Costume Parts', field: 'costumeParts', control: 'text', only: 'expert' },
]

export const SET_FIELDS: Rows = [...DISPLAY_NAME, ...INTERNAL_NAME, { component: PlaceFields }, ...TEXTS_AND_LOOKS]

const LOCKED_NAME: Rows = [
  {
    label: 'Internal Name',
    // An empty string also counts as missing here, which ?? would let through as a blank row.
    shows: ({ name }) => name || '<empty>',
    note: 'Locked to keep DEF structure safe. Set during wizard setup.',
  },
]

/**
 * Takes the rows for the internal name as an argument, so the two variants cannot drift apart in
 * their other rows.
 */
const settledFields = (internalName: Rows): Rows => [
  ...DISPLAY_NAME,
  ...internalName,
  { label: 'Archetype Target', shows: ({ archetypeTarget }) => archetypeTarget || '<empty>' },
  { label: 'Powerset Type', shows: ({ type }) => type || '<empty>' },
  ...TEXTS_AND_LOOKS,
]

/** The rows for the fields after the wizard, which has already fixed the internal name. */
export const SETTLED_SET_FIELDS = settledFields(LOCKED_NAME)

/** The same rows with an editable internal name, for a name that no file can have. */
export const UNSETTLED_SET_FIELDS = settledFields(INTERNAL_NAME)
