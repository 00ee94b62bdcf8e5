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

test('the helps of a power that came without its texts are made up until somebody writes them', () => {
  const filename = 'Player_Pool.ms'
  const table = (name: string, shortHelp: string, help: string) =>
    `[en-us]\nP_Fly_Name "${name}"\nP_Fly_ShortHelp "${shortHelp}"\nP_Fly_Help "${help}"\n`
  const madeUp = listMadeUp([{ filename, content: table('Fly', 'Fly', 'Fly') }], { defs: '', tables: '', lists: '' })
  const find = (...texts: Parameters<typeof table>) => [...findMadeUp(filename, table(...texts), madeUp)]
  expect(find('Fly', 'Fly', 'Fly')).toEqual(['p_fly_name', 'p_fly_shorthelp', 'p_fly_help'])
  expect(find('Soar', 'Soar', 'Up')).toEqual(['p_fly_shorthelp'])
})
