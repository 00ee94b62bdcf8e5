/*
 * Fills a test storage with a powerset, an NPC and a salvage record, hands the first two to
 * `clearAllContent`, and expects just the salvage record to survive.
 */
import { beforeEach, expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { clearAllContent } from './clearAllContent.ts'

beforeEach(() => {
  openTestStorage()
})

test('clearing removes the listed records and nothing beside them', async () => {
  const store = storageManager.localProvider
  store.create('Powerset', newPowerset('Fire'))
  store.create('NPC', newNpc('Smith'))
  store.create('Salvage', newSalvage('S_Ore'))
  // `clearAllContent` loops over these lists too, and a missing one would throw there, so they are
  // given as empty.
  const none = {
    archetypes: [],
    inherentPowers: [],
    temporaryPowers: [],
    animations: [],
    incarnatePowers: [],
    incarnateSlots: [],
  }
  const listed = { powersets: await storageManager.list('Powerset'), npcs: await storageManager.list('NPC') }
  await clearAllContent({ ...none, ...listed })
  // Counted in the order powerset, NPC, salvage.
  const left = (['Powerset', 'NPC', 'Salvage'] as const).map(type => store.list(type).length)
  expect(left).toEqual([0, 0, 1])
})
