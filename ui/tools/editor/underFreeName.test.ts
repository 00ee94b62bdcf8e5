import { expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { underFreeName } from './underFreeName.ts'

test('the template of a stored record gets a name of its own', () => {
  openTestStorage()
  const ember = { ...newPowerset('Ember'), internalName: 'Ember', displayName: 'Ember' }
  expect(underFreeName('Powerset', ember)).toBe(ember)
  storageManager.localProvider.create('Powerset', ember)
  expect(underFreeName('Powerset', ember)).toEqual({ ...ember, name: 'Ember_Copy1', internalName: 'Ember_Copy1' })
})
