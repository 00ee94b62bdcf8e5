/*
 * Lists the form rows of an incarnate slot, with the raw source, unknown fields and default type
 * kept for expert mode. The rows only describe controls; useSlotForm.ts holds the slot being
 * edited and decides whether it can be saved.
 */
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { INCARNATE_SLOT_KEY_SUGGESTIONS, type IncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import { fieldMap } from './fieldMap.tsx'

/**
 * The star in a label is only text: it is faultsOf in useSlotForm.ts that refuses a blank key or
 * name. Slots with the same UI Order are sorted by display name.
 */
export const SLOT_FIELDS: FormRows<IncarnateSlot> = [
  {
    label: 'Slot Key *',
    field: 'slotKey',
    control: 'pick',
    options: INCARNATE_SLOT_KEY_SUGGESTIONS,
    placeholder: 'Alpha',
    help: 'What powers and their paths call the slot: Incarnate.Alpha.',
  },
  { label: 'Display Name *', field: 'displayName', control: 'text', placeholder: 'Alpha' },
  {
    label: 'Enabled',
    field: 'enabled',
    control: 'switch',
    help: 'Whether new powers can be put into the slot. Those that are in it stay.',
  },
  { label: 'UI Order', field: 'uiOrder', control: 'number' },
  { label: 'Description', field: 'description', control: 'lines', placeholder: 'What this slot is used for...' },
  {
    fold: 'Expert Metadata',
    isOpen: true,
    only: 'expert',
    rows: [
      { label: 'Default Exp Type', field: 'defaultExpType', control: 'text', placeholder: 'IncarnateXP' },
      {
        inner: 'extras',
        rows: [
          {
            label: 'Raw Source',
            field: 'rawSource',
            control: 'lines',
            placeholder: 'Original imported source block...',
          },
          { component: fieldMap('unknownFields', 'Unknown Fields', 'UnknownKey', 'UnknownValue') },
        ],
      },
    ],
  },
]
