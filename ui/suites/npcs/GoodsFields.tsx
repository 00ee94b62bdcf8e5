/*
 * Builds the trade part of the NPC form: three switches, each followed by a table that is there
 * only while its switch is on. The user's own temporary powers are fetched first, because they are
 * the choices for the powers on sale. The rows are then made from them and handed to a nested
 * form, which gets the props of the outer row.
 */
import { useMemo } from 'react'
import { useMyRecords } from '#ui/data/useMyContent.ts'
import type { FieldRow, FormRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import type { Npc, NpcOffer } from '#ui/records/npcs/npc.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { TemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'

const PRICE_FIELDS: readonly FieldRow<NpcOffer>[] = [
  { label: 'Price', field: 'price', control: 'number', whole: true },
  { label: 'Currency', field: 'currency', control: 'text', placeholder: 'Influence' },
]

const DESCRIPTION: FieldRow<NpcOffer> = { label: 'Description', field: 'description', control: 'text' }

/**
 * A new offer takes the currency of the last one in the same list: after an offer in 'Merits' the
 * next starts with 'Merits'. An empty list gives 'Influence'. An emptied currency is carried over
 * as empty, since ?? replaces only null and undefined.
 */
const newOffer = (others: readonly NpcOffer[] = []) => ({ price: 0, currency: others.at(-1)?.currency ?? 'Influence' })

function goodsRows(powers: readonly TemporaryPower[]): FormRows<Npc> {
  return [
    { label: 'Sells Items', field: 'sellsItems', control: 'switch', isNote: true },
    {
      list: 'itemsForSale',
      // An unset switch counts as off. Turning it off hides the table, but nothing here removes
      // the entries.
      when: ({ sellsItems }) => sellsItems === true,
      label: 'Items for Sale',
      itemLabel: 'Item',
      look: 'table',
      rows: [{ label: 'Item', field: 'itemName', control: 'text' }, DESCRIPTION, ...PRICE_FIELDS],
      create: items => ({ itemName: '', ...newOffer(items) }),
    },
    { label: 'Buys Items', field: 'buysItems', control: 'switch', isNote: true },
    {
      list: 'itemsToBuy',
      when: ({ buysItems }) => buysItems === true,
      label: 'Items to Buy',
      itemLabel: 'Item',
      look: 'table',
      rows: [{ label: 'Item', field: 'itemName', control: 'text' }, ...PRICE_FIELDS],
      create: items => ({ itemName: '', ...newOffer(items) }),
    },
    { label: 'Sells Temporary Powers', field: 'sellsTemporaryPowers', control: 'switch', isNote: true },
    {
      list: 'temporaryPowersForSale',
      when: ({ sellsTemporaryPowers }) => sellsTemporaryPowers === true,
      label: 'Temporary Powers for Sale',
      itemLabel: 'Power',
      look: 'table',
      rows: [
        {
          label: 'Power',
          field: 'powerName',
          control: 'pick',
          options: powers.map(power => ({ value: power.name, label: nameOf(power) })),
          placeholder: 'EMP_Glove',
        },
        DESCRIPTION,
        ...PRICE_FIELDS,
      ],
      // The record holds the power's internal name; the label is only what the user sees in the
      // choices.
      create: items => ({ powerName: '', ...newOffer(items) }),
    },
  ]
}

/**
 * The fields for what an NPC sells and buys. They name the power on sale, and renaming that power updates the name
 * here.
 */
export function GoodsFields(form: OwnRowProps<Npc>) {
  const powers = useMyRecords('TemporaryPower')
  // The rows are made again only when the powers change, so other renders pass the form the same
  // array.
  const rows = useMemo(() => goodsRows(powers), [powers])
  return (
    <div className="tm-inner">
      <RecordForm rows={rows} {...form} entityType="NPC" />
    </div>
  )
}
