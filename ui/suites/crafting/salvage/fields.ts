/*
 * Lists the form rows for a piece of salvage. It is a constant, since its choices are fixed lists
 * that need no loaded data. Two notices come first, then the rows bound to record fields, and last
 * a row that receives the entries of `unknownTopLevelFields` as pairs of key and value.
 */
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { SALVAGE_FLAGS, SALVAGE_RARITY_OPTIONS, SALVAGE_TYPES } from '#ui/records/crafting/craftingChoices.ts'
import type { SalvageRecord } from '#ui/records/crafting/salvage.ts'
import { keptLinesRow, noticeRow } from '../formRows.tsx'

/**
 * The editor puts its own warning before these rows by spreading them into a new array, so this
 * shared one must stay unchanged. The second notice depends on the current `Type`: `Base` gives
 * "Base salvage is outside the automatic route", an empty type gives "This salvage", and
 * `Invention` hides it. `startSalvage` falls back to that same string, so a form opened without a
 * type begins without the warning. The two amounts are text rows, so an empty field can be told
 * from a typed 0.
 */
export const SALVAGE_FIELDS: FormRows<SalvageRecord> = [
  noticeRow(
    'info',
    () =>
      'Only simple Invention salvage is supported for automatic export. Base and Token salvage can be created but must be reviewed manually.',
  ),
  noticeRow(
    'warning',
    ({ Type }) =>
      `${Type || 'This'} salvage is outside the automatic route. Export will be fragment-only and may require manual merge tuning.`,
    ({ Type }) => Type !== 'Invention',
  ),
  {
    label: 'Internal Name *',
    field: 'Name',
    control: 'text',
    placeholder: 'Circuit_Board',
    help: 'Technical name used in game code and recipe references. No spaces.',
    examples: ['Circuit_Board', 'Ancient_Text', 'Mutagen_Sample'],
  },
  {
    label: 'Display Name',
    field: 'DisplayName',
    control: 'text',
    placeholder: 'Circuit Board',
    help: 'The name players see in-game.',
    examples: ['Circuit Board', 'Ancient Text'],
  },
  { label: 'Type', field: 'Type', control: 'choice', options: SALVAGE_TYPES },
  {
    label: 'Rarity',
    field: 'Rarity',
    control: 'choice',
    options: SALVAGE_RARITY_OPTIONS,
    placeholder: 'Select rarity',
  },
  { label: 'Icon', field: 'Icon', control: 'text', placeholder: 'Salvage_Tech_01.tga', picker: IconLibraryPicker },
  { label: 'Workshop', field: 'Workshop', control: 'text', placeholder: 'e.g., Tech' },
  {
    label: 'Short Help',
    field: 'DisplayShortHelp',
    control: 'text',
    placeholder: 'Brief tooltip description',
    wide: true,
  },
  {
    label: 'Help Text',
    field: 'DisplayHelp',
    control: 'lines',
    placeholder: 'Full description shown in the salvage window',
  },
  { label: 'Display Tab Name', field: 'DisplayTabName', control: 'text', placeholder: 'Inventory tab label' },
  { label: 'Max Inventory Amount', field: 'MaxInventoryAmount', control: 'text', placeholder: '999' },
  { label: 'Sell Amount', field: 'SellAmount', control: 'text', placeholder: '0' },
  {
    label: 'Flags',
    field: 'Flags',
    control: 'tokens',
    options: SALVAGE_FLAGS,
    placeholder: 'e.g., NoTrade, NoAuction',
  },
  {
    label: 'Intended for recipes',
    field: 'intendedForRecipes',
    control: 'switch',
    isNote: true,
    note: 'Marks this salvage as recipe input. Does not create a recipe automatically.',
    wide: true,
  },
  keptLinesRow(({ unknownTopLevelFields }) => Object.entries(unknownTopLevelFields)),
]
