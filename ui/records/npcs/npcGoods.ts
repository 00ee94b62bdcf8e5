import { error, type EditorValidationIssue } from '../checks/editorCheck.ts'
import { fieldsOf, listOf, textOf, toNumber } from '../looseValue.ts'
import type { Npc } from './npc.ts'

/** The lists of goods: each with the switch that shows it, and the field with the name of an offer. */
const GOODS = [
  { list: 'itemsForSale', isOffered: 'sellsItems', name: 'itemName', word: 'Item for sale' },
  { list: 'itemsToBuy', isOffered: 'buysItems', name: 'itemName', word: 'Item to buy' },
  {
    list: 'temporaryPowersForSale',
    isOffered: 'sellsTemporaryPowers',
    name: 'powerName',
    word: 'Temporary power for sale',
  },
] as const

/** Reports offers that nobody could accept. They are only notes, so no file of the NPC is affected. */
export const checkGoods = (npc: Npc): EditorValidationIssue[] =>
  GOODS.filter(({ isOffered }) => npc[isOffered]).flatMap(({ list, name, word }) =>
    listOf<object>(npc[list]).flatMap((offer, index) => {
      const fields = fieldsOf(offer)
      const path = `${list}[${index}]`
      return [
        ...(textOf(fields[name]).trim() ? [] : [error(`${path}.${name}`, `${word} ${index + 1} needs a name.`)]),
        ...(toNumber(fields.price) < 0
          ? [error(`${path}.price`, `${word} ${index + 1}: Price cannot be negative.`)]
          : []),
      ]
    }),
  )
