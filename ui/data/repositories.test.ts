/*
 * Runs the repositories against a test storage that is opened again before each test. Covered are
 * the life of an entry inside an effect collection, the one preference kept for the user, and the
 * diagnostics when nothing is stored. The first two tests build on their own earlier steps, so the
 * order of the calls in them matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pfxCollectionRepository, userRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage } from './testStorage.ts'

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test('entries of an effect collection', async () => {
  const { id } = await pfxCollectionRepository.create({ scope: 'powerset', powersetId: 'fire', entries: [] })
  // Has the same `powersetId` but another scope, so the search below must leave it out.
  await pfxCollectionRepository.create({ scope: 'archetype', powersetId: 'fire', entries: [] })
  const { entries } = await pfxCollectionRepository.addEntry(id, { name: 'Glow' })
  // The entry was passed without an id; `addEntry` gave it one, which the later calls need.
  const entryId = entries[0]?.id ?? ''
  expect(await pfxCollectionRepository.updateEntry(id, entryId, { name: 'Blaze' })).toMatchObject({
    entries: [{ id: entryId, name: 'Blaze' }],
  })
  expect((await pfxCollectionRepository.findByPowersetId('fire')).map(found => found.id)).toEqual([id])
  await expect(pfxCollectionRepository.updateEntry(id, 'x', {})).rejects.toThrow('PFX entry not found: x')
  await expect(pfxCollectionRepository.addEntry('x', {})).rejects.toThrow('PFXCollection not found: x')
  expect((await pfxCollectionRepository.removeEntry(id, entryId)).entries).toEqual([])
})

test('the tutorial preference is all that is kept of the user', async () => {
  expect(await userRepository.me()).toMatchObject({ full_name: 'Local User', showTutorials: true })
  // The stored record has only the id and the preference; `full_name` is added when `me` reads it.
  expect(await userRepository.updateMe({ showTutorials: false })).toEqual({ id: 'local-user', showTutorials: false })
  expect(await userRepository.me()).toMatchObject({ showTutorials: false })
})

test('the diagnostics of empty stores', async () => {
  const { sqlite, dbPath } = await storageManager.getDiagnostics()
  expect(dbPath).toBe('tessmark.db')
  // One zero for each of the ten names in `COUNTED_STORES`.
  expect(Object.values(sqlite.tableCounts)).toEqual(Array(10).fill(0))
  expect(sqlite.activeProject).toBeNull()
})
