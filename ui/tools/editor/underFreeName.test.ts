/*
 * Checks that a template keeps its name while that name is free, and is renamed throughout once a
 * stored powerset has it.
 */
import { expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newAttribMod } from '#ui/records/attribMod.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { underFreeName } from './underFreeName.ts'

test('the template of a stored record gets a name of its own, and grants its own powers', () => {
  openTestStorage()
  const set = (name: string) => ({
    ...newPowerset(name),
    internalName: name,
    displayName: 'Ember',
    categoryKey: 'Pool',
    powers: [{ ...newPower('Spark'), attribMods: [newAttribMod({ Reward: `Pool.${name}.Spark` })] }],
  })
  const ember = set('Ember')
  // toBe asks for the very same object: under a free name the template is handed back without
  // being copied.
  expect(underFreeName('Powerset', ember)).toBe(ember)
  storageManager.localProvider.create('Powerset', ember)
  expect(underFreeName('Powerset', ember)).toEqual(set('Ember_Copy1'))
})
