/*
 * Checks the icon library against a test storage: the order of the list, restoring and importing,
 * damaged or full storage, and reading older icons. Most tests go through the public functions and
 * compare the names in the list. Some write raw text under the library's key, to begin with
 * content that the library itself would not have stored.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { createInspirationIcon, createPowerIcon } from '../documents/iconDocument.ts'
import {
  addIconToLibrary,
  deleteLibraryIcon,
  ICON_LIBRARY_STORAGE_KEY as KEY,
  iconOfEntry,
  importIconLibrary,
  listIconLibrary,
  pngNameOfEntry,
  renameLibraryIcon,
  restoreLibraryIcon,
  thumbnailOf,
} from './iconLibrary.ts'

let storage = openTestStorage()
beforeEach(() => {
  storage = openTestStorage()
  // Saving into a full store logs an error, which would clutter the output of tests that expect
  // it.
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

const add = (name: string) => addIconToLibrary({ name, mode: 'power', state: createPowerIcon(), thumbnail: '' })
const names = () => listIconLibrary().map(({ name }) => name)

test('the newest icon stands first, and a renamed one keeps its place', () => {
  const first = add('Fire')
  // An empty name is replaced when the icon is added.
  add('')
  expect(names()).toEqual(['Untitled Icon', 'Fire'])
  expect(renameLibraryIcon(first?.id ?? '', 'Ice')).toBe(true)
  expect(names()).toEqual(['Untitled Icon', 'Ice'])

  const before = storage.texts()
  // An unknown id must return before anything is saved, so the stored texts stay exactly the same.
  expect(renameLibraryIcon('nobody', 'Ice')).toBe(false)
  expect(storage.texts()).toEqual(before)
  expect(deleteLibraryIcon(first?.id ?? '')).toBe(true)
  expect(names()).toEqual(['Untitled Icon'])
})

test('a deleted icon comes back, beside what was saved since then', () => {
  ;['Fire', 'Ice', 'Smoke'].forEach(add)
  // Each icon is added in front, so the list is Smoke, Ice, Fire, and Ice has place 1.
  const ice = listIconLibrary()[1]
  if (!ice) throw new Error('No icon was stored.')
  deleteLibraryIcon(ice.id)
  add('New')
  // The list is now New, Smoke, Fire. Place 1 counts in this list, so Ice lands behind New.
  expect(restoreLibraryIcon(ice, 1)).toBe(true)
  expect(names()).toEqual(['New', 'Ice', 'Smoke', 'Fire'])
})

test('entries that are no icons are skipped', () => {
  const icon = { id: 'a', name: 'Kept', mode: 'power', state: {} }
  // `JSON.stringify` drops an undefined field, so the third of these is stored without any
  // `state`.
  const others = [null, { ...icon, mode: 'badge' }, { ...icon, state: undefined }, { ...icon, id: 7 }]
  storage.setItem(KEY, JSON.stringify([...others, icon]))
  expect(names()).toEqual(['Kept'])
})

/** The start of a PNG with this width and height. */
const pngOf = (width: number, height: number) =>
  `data:image/png;base64,${Buffer.from([0x89, ...Buffer.from('PNG\r\n\x1a\n\0\0\0\rIHDR'), 0, 0, width >> 8, width & 255, 0, 0, height >> 8, height & 255]).toString('base64')}`

// 255 is the largest size that fits in the lowest byte. 256 sets the byte above it, which the
// pattern requires to be zero.
test.each([
  [pngOf(128, 128), true],
  [pngOf(255, 1), true],
  [pngOf(256, 1), false],
  [pngOf(1, 16_000), false],
  ['data:image/svg+xml,<svg/>', false],
  [{}, false],
])('of the pictures in a file only a small PNG is shown: %s', (thumbnail, isShown) => {
  const entry = { id: 'a', name: '', mode: 'power' as const, state: {}, thumbnail: thumbnail as string }
  expect(thumbnailOf(entry)).toBe(isShown ? thumbnail : undefined)
})

test('the icons of a backup come back beside those that are here, and newer ones stay if wanted', () => {
  // Just the clock is faked. Icons are compared by their saved times, and the first two both get
  // time 0.
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  const first = add('Fire')
  add('Ice')
  const backup = listIconLibrary()
  vi.setSystemTime(1000)
  renameLibraryIcon(first?.id ?? '', 'Smoke')
  add('New')
  // Smoke was renamed a second after the backup, so it wins over Fire, which has the same id.
  // Known ids keep their places, Other goes to the end, and the entry without a name or state is
  // dropped.
  importIconLibrary([...backup, { ...backup[0], id: 'other', name: 'Other' }, { id: 'no icon' }], false)
  expect(names()).toEqual(['New', 'Ice', 'Smoke', 'Other'])
  // Going back keeps no newer icon, so Fire replaces Smoke in the same place. New and Other are
  // not in this backup and stay.
  importIconLibrary(backup, true)
  expect(names()).toEqual(['New', 'Ice', 'Fire', 'Other'])
  // Without a list of icons the import ends before it saves.
  importIconLibrary(undefined, true)
  expect(names()).toHaveLength(4)
  vi.useRealTimers()
})

// The first text is cut-off JSON, the second is valid JSON but no list. Both count as unreadable.
test.each(['[{"id":', '{"icons":[]}'])('the next save keeps a copy of the unreadable library %s', broken => {
  storage.setItem(KEY, broken)
  expect(names()).toEqual([])
  expect(add('Fire')).not.toBeNull()
  expect(names()).toEqual(['Fire'])
  // The key of the copy contains the time, so the test searches the values instead.
  expect(Object.values(storage.texts())).toContain(broken)
})

test.each([
  ['a picture too many', '[]', 3000],
  ['the unreadable library beside the new one', 'x'.repeat(1500), 0],
])('a full store refuses %s, and loses nothing', (_, stored, size) => {
  // The first case fails on a picture of 3000 characters alone. In the second, the old text of
  // 1500 fits once, but not together with its copy.
  storage = openTestStorage(2000)
  storage.setItem(KEY, stored)
  const icon = { name: '', mode: 'power' as const, state: createPowerIcon(), thumbnail: 'y'.repeat(size) }
  expect(addIconToLibrary(icon)).toBe(null)
  // Neither the new list nor a copy may be left behind after a failed save.
  expect(storage.texts()).toEqual({ [KEY]: stored })
})

test('an older icon gets the colours that it lacks, and its file is named by its kind', () => {
  // `glow` has the wrong type here and most colours are missing, so these must come from a new
  // icon, even inside `background`.
  const state = { name: 'Nova', glow: 'yes', colors: { background: { mode: 'solid', colorA: '#112233' } } }
  const entry = { id: 'a', name: 'Nova', mode: 'power' as const, state }
  const start = createPowerIcon()
  expect(iconOfEntry(entry)).toEqual({
    ...start,
    name: 'Nova',
    colors: { ...start.colors, background: { ...start.colors.background, mode: 'solid', colorA: '#112233' } },
  })
  expect(pngNameOfEntry(entry)).toBe('powericon_nova.png')
  const inspiration = { ...entry, mode: 'inspiration' as const, state: createInspirationIcon('health', 2) }
  // An inspiration's file is named by its type and level, so the name Nova plays no part.
  expect(pngNameOfEntry(inspiration)).toBe('Inspiration_Health_Lvl_2.png')
})
