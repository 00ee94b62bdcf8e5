/*
 * Tests the stored list of sources through the functions that load and change it, on a fresh test
 * storage each time. The cases cover filling in incomplete entries, changing a list step by step,
 * and keeping text that can't be read.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { type AssetSource, createAssetSource, markAssetSourceValidated, upsertAssetSource } from './assetSource.ts'
import { changeAssetSources, loadAssetSources } from './storedAssetSources.ts'

/**
 * Written out again instead of imported, so a changed key in the module, which would lose users'
 * sources, fails here.
 */
const KEY = 'tessmark.assetSources.v1'

let storage: ReturnType<typeof openTestStorage>
beforeEach(() => void (storage = openTestStorage()))

test('stored sources are completed, and keep the ids that they get', () => {
  // Only the boolean `false` turns a source off, so the text 'false' leaves it on. The last one
  // has no path, so its label comes from its type and its place, 3.
  const stored = [
    { path: '/game' },
    { id: 'b', path: '/x', enabled: 'false', sourceType: 'manual_pigg', label: ' Mine ' },
    { id: 'c', sourceType: 'geo_library', enabled: false },
  ]
  storage.setItem(KEY, JSON.stringify(stored))
  const sources = loadAssetSources()
  expect(sources).toMatchObject([
    { label: 'Source 1', sourceType: 'client_assets', enabled: true, status: 'unknown', lastValidatedAt: null },
    { label: 'Mine', sourceType: 'client_assets', enabled: true },
    { label: 'GEO Library 3', enabled: false, path: '' },
  ])
  expect(sources[0]?.id).toBeTruthy()
  // The first source had no id. Loading must have written the new one back, or a second load would
  // make another.
  expect(loadAssetSources()).toEqual(sources)
})

test('a change starts from what is stored, and keeps the place of a source', () => {
  const source = (id: string): AssetSource => ({ ...createAssetSource(), id, path: `/${id}`, label: id })
  for (const id of ['a', 'b']) changeAssetSources(stored => upsertAssetSource(stored, source(id)))
  // Path and type stay the same, so this replaces the first source without resetting its test
  // result.
  changeAssetSources(stored => upsertAssetSource(stored, { ...source('a'), label: 'new' }))
  const validation = { status: 'missing', statusMessage: 'Path does not exist.', lastValidatedAt: null } as const
  changeAssetSources(stored => markAssetSourceValidated(stored, 'b', validation))
  expect(loadAssetSources()).toMatchObject([
    { id: 'a', label: 'new', status: 'unknown' },
    { id: 'b', status: 'missing', lastValidatedAt: expect.any(String) },
  ])

  // These copies still say "missing" for b; the changed path must drop that. The `reduce` works in
  // memory and stores nothing.
  const elsewhere = loadAssetSources().map(stored => ({ ...stored, path: '/elsewhere' }))
  const [, moved] = elsewhere.reduce(upsertAssetSource, loadAssetSources())
  expect(moved, 'another path is not tested yet').toMatchObject({ status: 'unknown', lastValidatedAt: null })
})

// The first text is broken JSON, the second is valid JSON but not a list.
test.each(['{"id":', '{"id":"a"}'])('a text that cannot be read, %j, is left alone until a source is saved', text => {
  storage.setItem(KEY, text)
  expect(loadAssetSources()).toEqual([])
  expect(storage.texts()).toEqual({ [KEY]: text })

  changeAssetSources(stored => upsertAssetSource(stored, { ...createAssetSource(), path: '/game' }))
  // The old text must survive under another key, since the new list takes over the usual one.
  expect(Object.values(storage.texts())).toContain(text)
  expect(loadAssetSources()).toHaveLength(1)
})
