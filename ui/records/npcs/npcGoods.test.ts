/*
 * Checks which offers of an NPC are reported as issues, and under which field paths.
 */
import { expect, test } from 'vitest'
import { newNpc } from './npc.ts'
import { checkGoods } from './npcGoods.ts'

// A price of 0 is allowed, so the lamp passes. The second item fails twice, as its name is blank
// once trimmed and -5 is below 0.
test('each offer needs a name and a price that is not negative, while its list is offered', () => {
  const npc = {
    ...newNpc('Mira'),
    sellsItems: true,
    itemsForSale: [
      { itemName: 'Lamp', price: 0, currency: 'Influence' },
      { itemName: ' ', price: -5, currency: 'Influence' },
    ],
    sellsTemporaryPowers: true,
    temporaryPowersForSale: [{ powerName: '', price: 1, currency: 'Influence' }],
    itemsToBuy: [{ itemName: '', price: -1, currency: 'Influence' }],
  }
  expect(checkGoods(npc).map(({ field }) => field)).toEqual([
    'itemsForSale[1].itemName',
    'itemsForSale[1].price',
    'temporaryPowersForSale[0].powerName',
  ])
  // `buysItems` brings in the list that was skipped before. Its one offer has no name and the
  // price -1, so 3 issues become 5.
  expect(checkGoods({ ...npc, buysItems: true })).toHaveLength(5)
})
