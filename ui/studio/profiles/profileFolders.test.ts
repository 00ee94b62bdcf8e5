/*
 * Tests the life of a profile and the list of recent folders against a fake desktop bridge. The
 * fake keeps files in a Map keyed by folder and relative path, so what one call writes a later
 * call can read. The Map, the test storage and the bridge are set up again before each test, so no
 * test depends on another.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { localStore } from '#ui/data/localStore.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { createProfile, openProfile, removeProfile, updateProfile } from './profileFolders.ts'
import { createProfileStorageAdapter } from './profileStorage.ts'
import { getRecentProfiles, MAX_RECENT_PROFILES, RECENT_PROFILES_KEY, rememberRecentProfile } from './recentProfiles.ts'

/**
 * The parts of a request that the fake looks at. Reads carry no data; that field matters for
 * writeJson.
 */
interface Asked {
  folderPath: string
  trustedRoots: readonly string[]
  relPath: string
  data: unknown
}

let files: Map<string, unknown>
let trusted: readonly string[]

beforeEach(() => {
  files = new Map()
  openTestStorage()
  const pathOf = ({ folderPath, relPath, trustedRoots }: Asked) => {
    // Working out the key also notes the roots, so trusted holds those of the latest read or
    // accepted write.
    trusted = trustedRoots
    return `${folderPath}/${relPath}`
  }
  vi.stubGlobal('tessmarkBridge', {
    serverContent: {
      // A file that was never written gives null, which the adapter turns into undefined, its sign
      // for a missing file.
      readJson: async (asked: Asked) => ({ ok: true, data: files.get(pathOf(asked)) ?? null }),
      // set returns the Map, which is truthy and so serves as ok. Writes to /full are refused to
      // play a failing disk.
      writeJson: async (asked: Asked) =>
        asked.folderPath === '/full' ? { ok: false, error: 'No room.' } : { ok: files.set(pathOf(asked), asked.data) },
      listJson: async () => ({ ok: true, fileNames: [] }),
      // Refuses every deletion, so removeProfile throws before it forgets the folder.
      deleteProfile: async () => ({ ok: false, error: '' }),
    },
  })
})
afterEach(() => vi.unstubAllGlobals())

test('a profile is created, opened again and changed; nothing takes its place', async () => {
  const made = await createProfile('/mine', { name: ' My Server ' })
  expect(made).toMatchObject({ schemaVersion: 1, name: 'My Server', description: '', dataVersion: '' })
  await expect(createProfile('/mine', { name: 'Other' })).rejects.toThrow('That folder already holds a profile.')
  expect(await openProfile('/mine')).toEqual({ folderPath: '/mine', profile: made, changes: [] })
  // createProfile had remembered the folder, so opening it sent the folder along as a trusted
  // root.
  expect(trusted).toEqual(['/mine'])

  // A damaged file is still usable: 'abc' is no number and becomes version 1, extra is dropped,
  // and the missing dates become empty text.
  files.set('/mine/profile.json', { name: 'A', schemaVersion: 'abc', extra: 1 })
  const changed = await updateProfile('/mine', { description: 'Faster' })
  expect(changed).toEqual({
    schemaVersion: 1,
    name: 'A',
    description: 'Faster',
    createdAt: '',
    updatedAt: changed.updatedAt,
    dataVersion: '',
  })
  // Creating, opening and updating each remembered the folder, yet there is one entry, with the
  // latest name.
  expect(getRecentProfiles()).toMatchObject([{ folderPath: '/mine', name: 'A' }])
})

test('a failure gives its reason, and the folder is not remembered', async () => {
  await expect(createProfile('/mine', { name: ' ' })).rejects.toThrow('Profile name is required.')
  await expect(createProfile('/full', { name: 'A' })).rejects.toThrow('No room.')
  const notFound = 'No Server Content Studio profile found in /none (missing or invalid profile.json).'
  await expect(openProfile('/none')).rejects.toThrow(notFound)
  await expect(updateProfile('/none', { name: 'A' })).rejects.toThrow(notFound)
  // Folders are remembered after the read or write has succeeded, so the four failures above leave
  // no entry.
  expect(getRecentProfiles()).toEqual([])
  rememberRecentProfile('/mine')
  await expect(removeProfile('/mine')).rejects.toThrow('Unable to delete the profile.')
  expect(getRecentProfiles()).toHaveLength(1)

  // The adapter checks its folder and the bridge at once, not in a promise, so these calls are
  // wrapped in functions instead of using rejects.
  expect(() => createProfileStorageAdapter(' ')).toThrow('folderPath is required.')
  vi.stubGlobal('tessmarkBridge', undefined)
  expect(() => createProfileStorageAdapter('/mine')).toThrow('Server content profiles require the Tessmark desktop app')
})

test('the last ten folders are remembered, each once', () => {
  // Counting from 0 through 10 gives eleven folders, one too many, so /0 drops off the end.
  for (let number = 0; number <= MAX_RECENT_PROFILES; number++) rememberRecentProfile(`/${number}`)
  // The path is trimmed to /5 and matches an existing entry, which moves to the front instead of
  // appearing twice.
  rememberRecentProfile(' /5 ', 'Five')
  expect(getRecentProfiles().map(({ folderPath }) => folderPath)).toEqual(
    [5, 10, 9, 8, 7, 6, 4, 3, 2, 1].map(number => `/${number}`),
  )
  // Only the last of these values has a folderPath, so the other two are left out.
  localStore.write(RECENT_PROFILES_KEY, '[{"name":"A"},null,{"folderPath":"/a"}]')
  expect(getRecentProfiles()).toEqual([{ folderPath: '/a', name: '', lastUsedAt: '' }])
  localStore.write(RECENT_PROFILES_KEY, '{')
  expect(getRecentProfiles()).toEqual([])
})
