/*
 * Checks the suggestions for a typed text and the routes they lead to, against real records in a
 * test storage. Before each test the storage gets four powersets and four NPCs, one more than a
 * kind may contribute, and one record of each of four other kinds. The tests then compare only
 * display names, so they pin which hits appear and in what order.
 */
import { beforeEach, expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { quickSearch } from './quickSearch.ts'
import { routeForSearchResult } from './searchHit.ts'

const found = async (text: string) => (await quickSearch(text)).map(hit => hit.displayName)

beforeEach(async () => {
  openTestStorage()
  // The fourth record of each kind must never show up in an expected list, which proves the limit
  // of three.
  for (const number of [1, 2, 3, 4]) {
    await storageManager.create('Powerset', {
      ...newPowerset(`Made_Up_${number}`),
      displayName: `Server Fire ${number}`,
    })
    await storageManager.create('NPC', { ...newNpc(`Server_Smith_${number}`), description: 'Guards the anvil' })
  }
  // The two spellings differ, so a search for "s_ore" has to match the internal name and yet
  // report "Server Ore".
  await storageManager.create('Salvage', { ...newSalvage('S_Ore'), id: 'ore', DisplayName: 'Server Ore' })
  await storageManager.create('Recipe', newRecipe('R_Sword'))
  await storageManager.create('IncarnatePower', { ...newIncarnatePower(), powerPath: 'Incarnate.Judgement.Comet' })
  const boostSet = { ...createDefaultBoostSet(), Name: 'Storm_Edge' }
  await storageManager.create('EnhancementSet', toStoredSet({ boostSet, enhancements: [] }, ''))
})

test.each([
  ['three of a type, in the order of the types', 'smith', ['Server_Smith_1', 'Server_Smith_2', 'Server_Smith_3']],
  ['either spelling of a name', 's_ore', ['Server Ore']],
  ['a name alone', 'r_sword', ['R_Sword']],
  ['the path of an incarnate power', 'comet', ['Incarnate.Judgement.Comet']],
  ['the name of an enhancement set', 'storm', ['Storm_Edge']],
  ['a description', 'anvil', ['Server_Smith_1', 'Server_Smith_2', 'Server_Smith_3']],
  ['a blank that was typed', ' ore', ['Server Ore']],
  ['nothing', ' guards the forge', []],
])('records are found by %s', async (_, text, names) => {
  expect(await found(text)).toEqual(names)
})

// All limits meet here: four pages leave four places, powersets take three, and the first NPC gets
// the last. "Server Ore" matches too but falls off the end.
test('pages stand before records, and eight are enough', async () => {
  expect(await found('server')).toEqual([
    'Server Content Studio',
    'Server Deploy',
    'Server Diagnostics',
    'Server Portal',
    'Server Fire 1',
    'Server Fire 2',
    'Server Fire 3',
    'Server_Smith_1',
  ])
})

test('a hit leads to the page that shows it', async () => {
  const [page] = await quickSearch('settings')
  expect(routeForSearchResult(page)).toBe('/Settings')
  const [salvage] = await quickSearch('server ore')
  expect(routeForSearchResult(salvage)).toBe('/CreateSalvage?id=ore')
  // Every object inherits a property called "constructor", so a lookup that didn't insist on own
  // keys would take it for a kind.
  expect(routeForSearchResult({ entityType: 'constructor', id: '1' })).toBeNull()
  expect(routeForSearchResult(undefined)).toBeNull()
})
