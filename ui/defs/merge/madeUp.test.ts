/*
 * Feeds exported files and the texts of their source to `listMadeUp`, then, for the currency and
 * the helps, hands the resulting checksums to `findMadeUp` with unchanged and changed texts, to
 * pin down when a name starts and stops counting as made up.
 */
import { expect, test } from 'vitest'
import { findMadeUp, listMadeUp } from './madeUp.ts'

const entry = (text: string) => `TrackedSalvage\n{\n\tSalvageName S_Coin\n\tDisplayName ${text}\n}\n`

test('the level of a power counts as read if any set of its file has it at that level', () => {
  const set = (name: string, level: number) =>
    `PowerSet ${name}.Fists\n{\n\tName "Fists"\n\n\tPowers Hero.Fists.Jab\n\tAvailable ${level}\n}\n`
  const filename = 'Hero.powersets'
  const source = { defs: set('Hero', 1) + set('Villain', 9), tables: '', lists: '' }
  expect(listMadeUp([{ filename, content: set('Hero', 1) }], source)).toEqual({})
  // Level 5 matches neither 1 nor 9, so the entry is listed. The set itself isn't, since a whole
  // block counts as read once the source has its name.
  expect(Object.keys(listMadeUp([{ filename, content: set('Hero', 5) }], source))).toEqual([
    '.powersets hero.fists.jab',
  ])
})

test.each([
  ['without the list of currencies', '', ['s_coin']],
  ['with another text in that list', entry('P9000001'), ['s_coin']],
  ['with the same text', entry('Coin'), []],
])("a currency that came %s: its entry is made up until the currency's name changes", (_, list, names) => {
  // No shared file has this name, so its entry isn't a whole block and must match the source's
  // text too.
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
  // The new name no longer fits its checksum. Neither does the short help, but it still repeats
  // the name; `Up` does neither.
  expect(find('Soar', 'Soar', 'Up')).toEqual(['p_fly_shorthelp'])
})
