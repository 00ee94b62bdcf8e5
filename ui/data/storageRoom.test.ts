/*
 * Fills a tiny simulated storage until a write is refused, then checks which versions and branches
 * went, which stayed and what listeners were told. Each test begins with one record and five
 * versions, about 10,500 characters together. The record store is shared, while the storage
 * beneath it is replaced before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readVersion } from '#ui/records/versionRecord.ts'
import { latestVersion } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { onVersionsDropped } from './storageRoom.ts'
import { openTestStorage, textThatTakes } from './testStorage.ts'

const big = (size: number) => ({ text: textThatTakes(size) })
let storage = openTestStorage()
const store = storageManager.localProvider
const versionsLeft = () =>
  store
    .list('Version')
    .map(version => version.versionNumber)
    .toSorted((one, other) => one - other)

/** A store of 20,000 characters with a record and its versions 1 to 5, some 2,100 characters each. */
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  storage = openTestStorage(20_000)
  // The clock moves only when told to, a second before each version, so their creation times
  // differ.
  vi.useFakeTimers({ now: 0 })
  store.create('ModPackage', { id: 'a', name: 'Fire' })
  for (const versionNumber of [1, 2, 3, 4, 5]) {
    vi.advanceTimersByTime(1000)
    store.create('Version', {
      entityType: 'ModPackage',
      entityId: 'a',
      entityName: 'Fire',
      versionNumber,
      snapshot: 'x'.repeat(1800),
      changes: [],
      changeDescription: '',
      changedBy: '',
      changedByName: '',
      isCurrentVersion: versionNumber === 5,
    })
  }
})

// With 12,000 characters, dropping one version still leaves about 20,400 and dropping two leaves
// 18,300, so 3, 4 and 5 stay. The usual 100,000 characters of room ahead can't be had here, so the
// smallest sufficient number goes.
test.each([
  [5_000, [1, 2, 3, 4, 5]],
  [10_000, [2, 3, 4, 5]],
  [12_000, [3, 4, 5]],
  [15_000, [4, 5]],
  [17_000, [5]],
])('a record of %i characters leaves the versions %j', (size, left) => {
  const told = vi.fn()
  const stop = onVersionsDropped(told)
  const write = vi.spyOn(storage, 'setItem')
  store.create('ModPackage', big(size))
  stop()
  // The history is by far the longest text, and a store that is full once is full at every save.
  expect(write.mock.calls.filter(([key]) => key.endsWith('versions'))).toHaveLength(left.length < 5 ? 1 : 0)
  expect(versionsLeft()).toEqual(left)
  expect(told.mock.calls).toEqual(left.length < 5 ? [[5 - left.length]] : [])
  expect(latestVersion(store.list('Version'), 'ModPackage', 'a')?.versionNumber).toBe(5)
})

test('what does not fit at all is refused in words, and nothing stored is lost', () => {
  const told = vi.fn()
  const stop = onVersionsDropped(told)
  const before = storage.texts()
  // Even beside version 5 alone, 19,000 characters make about 21,100. No number of deletions is
  // enough, so none is made.
  expect(() => store.update('ModPackage', 'a', big(19_000))).toThrow('Storage is full.')
  stop()
  expect(told).not.toHaveBeenCalled()
  expect(storage.texts()).toEqual(before)
  expect(versionsLeft()).toEqual([1, 2, 3, 4, 5])
  expect(store.list('ModPackage')).toMatchObject([{ id: 'a', name: 'Fire' }])
})

test('of a deleted record even the last version makes room', () => {
  store.remove('ModPackage', 'a')
  // Without its record the current version is spare too, and 19,000 characters leave no room for
  // it.
  store.create('ModPackage', big(19_000))
  expect(versionsLeft()).toEqual([])
})

test('a version that was named as a branch goes last', () => {
  const [first] = store.list('Version')
  store.update('Version', first?.id ?? '', { branchName: 'Later' })
  store.create('ModPackage', big(12_000))
  // Two must go, as above, but the name puts version 1 behind 2, 3 and 4. The next save takes 4
  // first, then 1.
  expect(versionsLeft()).toEqual([1, 4, 5])
  store.update('ModPackage', 'a', big(4000))
  expect(versionsLeft()).toEqual([5])
})

test('room is made for many saves at once, and said once', () => {
  openTestStorage(300_000)
  const version = { entityType: 'ModPackage', entityId: 'a', isCurrentVersion: false, snapshot: 'x'.repeat(1800) }
  store.bulkImport(
    'Version',
    Array.from({ length: 140 }, (_, index) => ({ ...version, id: `v${index}` })),
  )
  const told = vi.fn()
  const stop = onVersionsDropped(told)
  // The imported snapshots alone fill 252,000 of 300,000 characters, so these saves overflow. The
  // first refusal frees 100,000 more than it needs, which lasts for the rest.
  for (let save = 0; save < 80; save++) store.create('Version', { ...readVersion(version), snapshot: 'x'.repeat(1000) })
  stop()
  expect(told).toHaveBeenCalledTimes(1)
})

test('branches without a record make room first; those of a record stay', () => {
  const branchOf = (entityType: string, entityId: string) => ({ id: entityId, entityType, entityId, ...big(2000) })
  store.bulkImport('VersionBranch', [
    branchOf('ModPackage', 'a'),
    branchOf('ModPackage', 'deleted'),
    branchOf('Unknown', 'unknown'),
  ])
  // Versions, branches and this record make about 22,500 characters. One branch less still leaves
  // 20,500, so both spare ones go.
  store.create('ModPackage', big(6000))
  expect(store.list('VersionBranch').map(({ id }) => id)).toEqual(['a'])
  expect(versionsLeft()).toEqual([1, 2, 3, 4, 5])
})
