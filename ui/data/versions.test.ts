import { beforeEach, expect, test, vi } from 'vitest'
import { powersetRepository, versionRepository } from './repositories.ts'
import { saveRecord } from './saveRecord.ts'
import { openTestStorage } from './testStorage.ts'
import { createVersion, recordVersion } from './versions.ts'

let storage = openTestStorage()
const file = (snapshot: object, more = {}) =>
  recordVersion({ entityType: 'Powerset', entityId: 'a', snapshot, ...more })

beforeEach(() => {
  storage = openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test('versions are numbered, and tell what changed since the one before', async () => {
  const first = await file({ name: 'Fire', level: 1, old: true }, { action: 'create' })
  expect(first).toMatchObject({
    entityName: 'Fire',
    versionNumber: 1,
    changes: [],
    changeDescription: 'Initial version',
    changedBy: '',
    changedByName: 'Local User',
    isCurrentVersion: true,
  })

  const retold = { defFileContent: 'Power', versionNote: 'Hotter', id: 'a' }
  const second = await file({ name: 'Fire', level: 2, displayName: 'Blaze', ...retold })
  expect(second).toMatchObject({ entityName: 'Blaze', versionNumber: 2, changeDescription: 'Updated' })
  expect(second.changes).toEqual([
    { field: 'level', oldValue: '1', newValue: '2' },
    { field: 'displayName', newValue: '"Blaze"' },
  ])
  expect((await versionRepository.get(first.id))?.isCurrentVersion).toBe(false)
  expect((await versionRepository.findLatest('Powerset', 'a'))?.id).toBe(second.id)
})

test('a template version compares generated texts too', async () => {
  const first = await file({ name: 'Fire' })
  const user = { email: 'smith@forge.example', full_name: 'Smith' }
  const record = { id: 'a', name: 'Fire', defFileContent: 'Power' }
  expect(await createVersion('Powerset', 'a', record, first, 'By hand', user)).toMatchObject({
    versionNumber: 2,
    changes: [{ field: 'defFileContent', newValue: '"Power"' }],
    changeDescription: 'By hand',
    changedBy: 'smith@forge.example',
    changedByName: 'Smith',
  })
})

test('a version that the storage refuses leaves the one before as current', async () => {
  await file({ name: 'Fire' })
  await expect(file({ text: 'x'.repeat(6_000_000) })).rejects.toThrow('Storage is full.')
  expect(await versionRepository.findLatest('Powerset', 'a')).toMatchObject({ versionNumber: 1 })
})

const rules = { entityType: 'Powerset', check: () => [] } as const

test('a save stores the record and its version', async () => {
  const created = await saveRecord(rules, { name: 'Fire' }, null)
  await saveRecord(rules, { ...created, name: 'Ice' }, created.id, { summary: 'Cooler' })
  expect(await powersetRepository.list()).toMatchObject([{ id: created.id, name: 'Ice' }])
  expect(await versionRepository.findLatest('Powerset', created.id)).toMatchObject({
    versionNumber: 2,
    changeDescription: 'Cooler',
    changes: [{ field: 'name', oldValue: '"Fire"', newValue: '"Ice"' }],
  })
})

test('a save whose version does not fit stores neither', async () => {
  const { id } = await saveRecord(rules, { name: 'Fire' }, null)
  const before = storage.used
  await expect(saveRecord(rules, { name: 'x'.repeat(3_000_000) }, id)).rejects.toThrow('Storage is full.')
  expect(storage.used).toBe(before)
  expect(await powersetRepository.get(id)).toMatchObject({ name: 'Fire' })
})

test('a save with an error stores nothing and says the first one', async () => {
  const check = () => [
    { severity: 'warning', message: 'No icon.' } as const,
    { severity: 'error', message: 'Name it.' } as const,
  ]
  await expect(saveRecord({ ...rules, check }, { name: '' }, null)).rejects.toThrow('Name it.')
  expect(storage.used).toBe(0)
})
