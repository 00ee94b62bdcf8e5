/*
 * Changes records through a LocalEntityStore and reads back which former names were noted, since a
 * commit writes them together with the rows. The list lives in the storage, not in the store
 * object, so each test begins with a new storage.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { LocalEntityStore } from './entityStore.ts'
import { listFormerNames, notePastNames } from './formerNames.ts'
import { openTestStorage } from './testStorage.ts'

let store = new LocalEntityStore()
const former = () => listFormerNames().map(({ id, name, isDeleted }) => `${id} ${name}${isDeleted ? ' (deleted)' : ''}`)

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  openTestStorage()
  store = new LocalEntityStore()
})

test('a name is kept from the moment when its record goes by another, until it has it again', () => {
  store.create('Salvage', { ...newSalvage('Dial'), id: 'dial' })
  store.update('Salvage', 'dial', { DisplayName: 'Dial of Dawn' })
  store.update('Salvage', 'dial', { Name: 'DIAL' })
  expect(former()).toEqual([])

  store.update('Salvage', 'dial', { Name: 'Face' })
  expect(former()).toEqual(['dial DIAL'])
  const backup = store.list('Salvage')
  store.remove('Salvage', 'dial')
  // A deleted record has no current name, so the last one, `Face`, joins the noted `DIAL`, and
  // both are marked.
  expect(former()).toEqual(['dial DIAL (deleted)', 'dial Face (deleted)'])
  store.bulkImport('Salvage', backup)
  expect(former()).toEqual(['dial DIAL'])
  store.update('Salvage', 'dial', { Name: 'Dial' })
  expect(former()).toEqual(['dial Face'])
})

test('the powers of a set are known by their place: one that goes is noted, all that go with their set are not', () => {
  const powers = [newPower('Spark'), newPower('Flare')]
  store.create('Powerset', { ...newPowerset('Ember'), id: 'ember', categoryKey: 'Owl_Ranged', powers })
  store.update('Powerset', 'ember', { powers: powers.slice(1) })
  expect(former()).toEqual(['ember Owl_Ranged.Ember.Spark'])
  // The set and its remaining power `Flare` both change their paths. Only `Owl_Ranged.Ember` is
  // kept, because the paths below it, even the noted `Spark`, are found through it.
  store.update('Powerset', 'ember', { categoryKey: 'Fox_Ranged' })
  expect(former()).toEqual(['ember Owl_Ranged.Ember'])
})

test('a change that is not stored leaves no name behind', () => {
  store.create('Salvage', { ...newSalvage('Dial'), id: 'dial' })
  const work = () => {
    store.remove('Salvage', 'dial')
    throw new Error('no')
  }
  expect(() => store.atomically(work)).toThrow('no')
  expect(former()).toEqual([])
})

test('a backup tells by its versions what its records were called', () => {
  store.create('Salvage', { ...newSalvage('Face'), id: 'dial' })
  const version = (entityId: string, Name: string) => ({ entityType: 'Salvage', entityId, snapshot: { Name } })
  const versions = [version('dial', 'Dial'), version('dial', 'Face'), version('glass', 'Glass')]
  // `Face` is still the current name of `dial`, so only `Dial` is noted. No record `glass` exists
  // here, yet its name is not marked as deleted.
  notePastNames(versions, (type, id) => store.list(type).find(record => record.id === id))
  expect(former()).toEqual(['dial Dial', 'glass Glass'])
})
