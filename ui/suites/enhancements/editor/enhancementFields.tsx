/*
 * Describes the form of an enhancement as data: the rows name the draft fields they edit, and the
 * form that receives them does the drawing. Two things go beyond plain rows: the origins are a
 * checkbox list of their own, and the attribute modifiers are a nested table with its own rows and
 * a function that creates a new entry.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import {
  createDefaultEnhancementAttribMod,
  ENHANCEMENT_ATTRIB_OPTIONS,
  ENHANCEMENT_TABLE_OPTIONS,
  type EnhancementDraft,
  ORIGIN_BOOSTS,
} from '#ui/records/enhancements/enhancementDraft.ts'
import { CheckboxList } from './CheckboxList.tsx'

/**
 * Pairs each stored flag with a shorter label. The g flag lets the pattern cut both ends, so
 * "kMagic_Boost" becomes "Magic"; without it, just the leading k would go.
 */
const ORIGINS = ORIGIN_BOOSTS.map(flag => [flag, flag.replace(/^k|_Boost$/g, '')] as const)

/** The form rows of an enhancement, apart from its name and texts. */
export const ENHANCEMENT_FIELDS: FormRows<EnhancementDraft> = [
  { control: 'number', field: 'MaxBoostLevel', label: 'Max Boost Level', whole: true, emptyAs: null },
  { control: 'number', field: 'MinSlotLevel', label: 'Min Slot Level', whole: true, emptyAs: null },
  {
    control: 'text',
    field: 'IconName',
    label: 'Icon Name',
    placeholder: 'E_ICON_Name.tga',
    picker: IconLibraryPicker,
    wide: true,
  },
  {
    // Replaces just BoostsAllowed and builds on the record passed to the updater, so the other
    // fields keep their values.
    component: ({ record, onChange }) => (
      <CheckboxList
        label="Allowed Origins"
        options={ORIGINS}
        value={record.BoostsAllowed}
        onChange={BoostsAllowed => onChange(now => ({ ...now, BoostsAllowed }))}
      />
    ),
  },
  { control: 'switch', field: 'BoostAccountBound', label: 'Account Bound' },
  { control: 'switch', field: 'BoostUsePlayerLevel', label: 'Use Player Level' },
  { control: 'switch', field: 'BoostIgnoreEffectiveness', label: 'Ignore Effectiveness' },
  { control: 'switch', field: 'BoostCombinable', label: 'Combinable' },
  {
    list: 'AttribMods',
    label: 'Attribute Modifiers',
    itemLabel: 'Modifier',
    note: 'No modifiers defined',
    look: 'table',
    create: createDefaultEnhancementAttribMod,
    rows: [
      { control: 'choice', field: 'Attrib', label: 'Attribute', options: ENHANCEMENT_ATTRIB_OPTIONS },
      { control: 'choice', field: 'Table', label: 'Table', options: ENHANCEMENT_TABLE_OPTIONS },
      { control: 'number', field: 'Scale', label: 'Scale', step: 0.0001, emptyAs: null },
    ],
  },
]
