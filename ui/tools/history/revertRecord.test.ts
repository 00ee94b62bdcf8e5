/*
 * Checks reverting against a test store in which a recipe asks for a salvage by name. Before each
 * test the salvage is stored as Dial, which is v1, and renamed to Face, which is v2, so a revert
 * to v1 has to undo a rename that the recipe has followed. The tests then look at the names, at
 * fields filled in later, at a taken name and at a snapshot that can't be read.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { storeWithVersion } from '#ui/data/saveRecord.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { saveNamedRecord } from '../rename/saveNamedRecord.ts'
import { planRevert, revertRecord } from './revertRecord.ts'

const store = storageManager.localProvider
/**
 * Throws when the number is absent, so that a test stops with a clear message and not at some
 * later undefined.
 */
const versionOf = (number: number) => {
  const found = store.list('Version', 'dial').find(({ versionNumber }) => versionNumber === number)
  if (!found) throw new Error(`There is no v${number}.`)
  return found
}
const recipeAsks = () => store.get('Recipe', 'clock')?.SalvageComponents[0]?.salvage

/** Answers every question with yes. */
const agree = (event: CustomEvent) => event.detail.answer(true)

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Questions to the user go out as events that carry an answer function. There is nobody to click
  // here, so each is answered at once.
  vi.stubGlobal('dispatchEvent', agree)
  openTestStorage()
  const dial = { ...newSalvage('Dial'), id: 'dial' }
  storeWithVersion('Salvage', dial, null, {}, {})
  store.create('Recipe', { ...newRecipe('Clock'), id: 'clock', SalvageComponents: [{ amount: 1, salvage: 'Dial' }] })
  await saveNamedRecord('Salvage', newSalvage('Face'), 'dial', {})
  // Makes sure that the rename reached the recipe; otherwise the tests below could pass without a
  // revert changing anything there.
  expect(recipeAsks()).toBe('Face')
})

test('whoever names a record follows it back to an older version, which is filed as a new one', async () => {
  await revertRecord(versionOf(1), 'it was right')
  expect(store.get('Salvage', 'dial')?.Name).toBe('Dial')
  expect(recipeAsks()).toBe('Dial')
  expect(versionOf(3).changeDescription).toBe('Reverted to v1: it was right')
})

test('what was typed into empty fields since then is gone, here and in an open form; the imported text stays', async () => {
  const importedText = { text: 'Salvage\n{\n}', reading: {} }
  // Added after v1 was filed, so the snapshot of v1 doesn't have it and the revert must leave it
  // alone.
  store.update('Salvage', 'dial', { importedText } as object)
  await saveNamedRecord('Salvage', { ...newSalvage('Dial'), intendedForRecipes: true }, 'dial', {})
  // The stored record is read before the revert runs, and so stands for a form still holding the
  // later input. Spreading removes nothing, so the restored fields must name intendedForRecipes
  // with the value undefined.
  const openForm = { ...store.get('Salvage', 'dial'), ...(await revertRecord(versionOf(1), '')) }
  for (const record of [store.get('Salvage', 'dial'), openForm]) {
    expect(record?.intendedForRecipes).toBeUndefined()
    expect(record).toMatchObject({ Name: 'Dial', importedText })
  }
})

test('a record keeps its present name where another one has taken the old', async () => {
  // Differs from the old name "Dial" only in case, which is enough for it to count as taken.
  store.create('Salvage', newSalvage('dial'))
  expect(planRevert(versionOf(1)).taken).toEqual({ old: 'Dial', kept: 'Face' })
  await revertRecord(versionOf(1), '')
  expect(store.get('Salvage', 'dial')?.Name).toBe('Face')
  expect(recipeAsks()).toBe('Face')
})

test('a version that can no longer be read says so', async () => {
  await expect(revertRecord({ ...versionOf(1), snapshot: 'no such text' }, '')).rejects.toThrow('can no longer be read')
})
