/*
 * Checks how a stored asset reference is read: texts are trimmed, the asset type is put in small
 * letters, and the viewer context is rebuilt from the old context and the outer fields.
 */
import { expect, test } from 'vitest'
import { normalizeAssetReference } from './normalizeAssetReference.ts'

// The old context keeps its own `sourceId`, so `b` stays beside the outer `a`, but its
// `relativePath` is replaced by the outer one. With no `browsePath` stored, the folder of the path
// is used, with `/` between its parts.
test('a stored reference is completed, and keeps what it had besides', () => {
  expect(
    normalizeAssetReference({
      assetName: ' Hero.geo ',
      assetType: ' GEO',
      relativePath: ' characters\\heroes\\Hero.geo ',
      piggFileName: 'stage1.pigg',
      sourceId: 'a',
      note: 7,
      viewerContext: { sourceId: ' b ', relativePath: 'old' },
    }),
  ).toEqual({
    name: 'Hero.geo',
    assetName: 'Hero.geo',
    assetType: 'geo',
    relativePath: 'characters\\heroes\\Hero.geo',
    piggFileName: 'stage1.pigg',
    containerLabel: 'stage1.pigg',
    sourceId: 'a',
    sourceLabel: '',
    note: 7,
    viewerContext: {
      sourceId: 'b',
      piggFileName: 'stage1.pigg',
      browsePath: 'characters/heroes',
      relativePath: 'characters\\heroes\\Hero.geo',
      sourceLabel: '',
      containerLabel: 'stage1.pigg',
      assetType: 'geo',
    },
  })
})

// To `typeof` a list is an object too, so `[]` needs the separate array check to give null.
test.each([[null], [undefined], [5], ['hero.geo'], [[]]])('%j is no reference', value => {
  expect(normalizeAssetReference(value)).toBeNull()
})
