import { expect, test } from 'vitest'
import { findMadeUp, listMadeUp } from './madeUp.ts'

const entry = (text: string) => `TrackedSalvage\n{\n\tSalvageName S_Coin\n\tDisplayName ${text}\n}\n`

test.each([
  ['without the list of currencies', '', ['s_coin']],
  ['with another text in that list', entry('P9000001'), ['s_coin']],
  ['with the same text', entry('Coin'), []],
])("a currency that came %s: its entry is made up until the currency's name changes", (_, list, names) => {
  const filename = 'S_Coin_TrackedSalvage_FRAGMENT.def'
  const defs = `Salvage\n{\n\tName S_Coin\n\tType Token\n}\n${list}`
  const madeUp = listMadeUp([{ filename, content: entry('Coin') }], { defs, tables: '', lists: '' })
  expect([...findMadeUp(filename, entry('Coin'), madeUp)]).toEqual(names)
  expect([...findMadeUp(filename, entry('Shell'), madeUp)]).toEqual([])
})
