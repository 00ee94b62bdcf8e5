import { beforeEach, expect, test, vi } from 'vitest'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { exportFullProject, importProject } from './projectBackup.ts'
import { getDiagnosticsSession } from './sessionDiagnostics.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage } from './testStorage.ts'

const store = storageManager.localProvider
const backup = (data: unknown) => JSON.stringify({ version: '2.0', data })
const idsOf = (type: EntityType) => store.list(type).map(({ id }) => id)

let storage = openTestStorage()

beforeEach(() => {
  storage = openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test('an export comes back whole, of every type, and twice makes no difference', async () => {
  const types = ['Powerset', 'InherentPower', 'NPC', 'Animation', 'Inspiration', 'Template', 'DashboardLayout'] as const
  for (const type of types) store.create(type, { id: `my-${type}`, name: type })
  const file = JSON.stringify(await exportFullProject())
  expect(getDiagnosticsSession().export).toMatchObject({ lastStatus: 'success', lastEntityCount: 7, lastFileCount: 7 })

  const before = types.map(type => store.list(type))
  storage.clear()
  await importProject(file)
  await importProject(file)
  expect(types.map(type => store.list(type))).toEqual(before)
})

test('a file of an older program, with every shared record under four keys, keeps their types apart', async () => {
  const shared = [{ id: 'n', faction: 'Heroes' }, { id: 'd', widgets: [] }, { id: 't', charges: 1 }, { id: 'known' }]
  store.create('InherentPower', { id: 'known' })
  await importProject(backup({ inherentPowers: shared, temporaryPowers: shared, npcs: shared, animations: shared }))
  expect([idsOf('NPC'), idsOf('DashboardLayout'), idsOf('TemporaryPower'), idsOf('InherentPower')]).toEqual([
    ['n'],
    ['d'],
    ['t'],
    ['known'],
  ])
})

test.each([
  ['no JSON', '{', /JSON/],
  ['no version', '{"data":{}}', 'Invalid project JSON'],
  ['no data', '{"version":"1.0.0"}', 'Invalid project JSON'],
  ['no object', 'null', 'Invalid project JSON'],
  [
    'a text in place of a list',
    backup({ powersets: [{ id: 'new' }], recipes: 'none' }),
    'Invalid project JSON: "recipes"',
  ],
  [
    'more than fits',
    backup({ powersets: [{ id: 'new' }], recipes: [{ id: 'x'.repeat(6_000_000) }] }),
    'Storage is full.',
  ],
])('%s is refused and changes nothing', async (_, text, message) => {
  store.create('Powerset', { id: 'old' })
  const before = storage.texts()
  await expect(importProject(text)).rejects.toThrow(message)
  expect(storage.texts()).toEqual(before)
  expect(idsOf('Powerset')).toEqual(['old'])
})
