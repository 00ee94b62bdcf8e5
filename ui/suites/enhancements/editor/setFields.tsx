/*
 * Describes the form of a set as data, with the category, the level range and the conversion
 * groups. The choices and the fixed notes are built once, when the module loads, from the category
 * and group lists. The note under the category is worked out from the record, so it follows what
 * the user picks.
 */
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import {
  findChosenCategory,
  getCategoryLabel,
  SUPPORTED_ARCHETYPE_SET_CATEGORIES,
  SUPPORTED_BOOST_SET_CATEGORIES,
  SUPPORTED_NON_ARCHETYPE_CATEGORIES,
  UNSUPPORTED_BOOST_SET_CATEGORIES,
} from '#ui/records/enhancements/boostSetCategories.ts'
import { type BoostSetDraft, CONVERSION_GROUP_OPTIONS } from '#ui/records/enhancements/boostSetDraft.ts'
import { CheckboxList } from './CheckboxList.tsx'

/**
 * The stored value is the include path, and the label is for display alone. Archetype categories
 * come last and carry "(AT)" after their label.
 */
const CATEGORY_OPTIONS = [
  ...SUPPORTED_NON_ARCHETYPE_CATEGORIES.map(({ includePath, label }) => ({ value: includePath, label })),
  ...SUPPORTED_ARCHETYPE_SET_CATEGORIES.map(({ includePath, label }) => ({
    value: includePath,
    label: `${label} (AT)`,
  })),
]

const CATEGORY_NOTE = `Category rules enforced · ${SUPPORTED_BOOST_SET_CATEGORIES.length} supported families · ${UNSUPPORTED_BOOST_SET_CATEGORIES.length} discovered unsupported families`

const ARCHETYPE_NOTE =
  'Archetype-specialized set selected. New enhancements default to attuned naming and archetype constraints.'

const CONVERSION_GROUPS = CONVERSION_GROUP_OPTIONS.map(group => [group, group] as const)

/** The form rows of a set, apart from its names and texts. */
export const SET_FIELDS: FormRows<BoostSetDraft> = [
  {
    control: 'choice',
    field: 'AllowedPowerCategories',
    label: 'Category',
    placeholder: 'Select category',
    options: CATEGORY_OPTIONS,
    wide: true,
    // The order of the checks matters. An archetype category gets its own note first. Any other
    // chosen category, or a set without an include path, gets the general one. What is left is a
    // set with an include path but no chosen category, and its note names the category of the
    // copied set.
    note: ({ AllowedPowerCategories, IncludePath }) => {
      if (findChosenCategory(AllowedPowerCategories)?.isArchetypeSet) return ARCHETYPE_NOTE
      if (AllowedPowerCategories || !IncludePath) return CATEGORY_NOTE
      return `Not picked yet. The copied set is for ${getCategoryLabel(IncludePath)}.`
    },
  },
  { control: 'number', field: 'MinLevel', label: 'Min Level *', whole: true, emptyAs: null },
  { control: 'number', field: 'MaxLevel', label: 'Max Level *', whole: true, emptyAs: null },
  {
    component: ({ record, onChange }) => (
      <CheckboxList
        label="Conversion Groups"
        options={CONVERSION_GROUPS}
        value={record.ConversionGroups}
        onChange={ConversionGroups => onChange(now => ({ ...now, ConversionGroups }))}
      />
    ),
  },
]
