/*
 * Checks searching, grouping and listing on a small catalog that is opened directly, without
 * loading the reference data. The catalog is module state, set once before the tests, which only
 * read it.
 */
import { beforeAll, expect, test } from 'vitest'
import {
  getAnimationBitOptions,
  groupPfxTemplatesByTheme,
  listFxFiles,
  listFxFolders,
  listPfxTemplates,
  openAnimationCatalog,
  type PfxTemplate,
  searchPfxTemplates,
} from './animationCatalog.ts'

const template = (id: string, theme: string, name = id): PfxTemplate => ({
  id,
  name,
  theme,
  source: '',
  path: `${id}.pfx`,
  fields: {},
})

/**
 * With `Fire_Bolt` these make 61 templates, more than the default search limit of 50.
 */
const SWINGS = Array.from({ length: 60 }, (_, index) => template(`Axe_${index}`, 'Axe'))

// The second `Fire_Bolt` must be dropped for its repeated id, so a search for its theme, `other
// fire`, finds nothing.
beforeAll(() =>
  openAnimationCatalog({
    vocabulary: { HitBits: ['B', 'A'] },
    fxPaths: { 'b/X': ['b\\X\\a.fx'], a: ['a\\b.fx'] },
    templates: [template('Fire_Bolt', 'Fire', 'Fire Bolt'), template('Fire_Bolt', 'Other fire'), ...SWINGS],
  }),
)

// The first query becomes `fire b`, which is in the name `Fire Bolt` but not in the id
// `Fire_Bolt`.
test.each([
  ['  FIRE b', 50, ['Fire_Bolt']],
  ['other fire', 50, []],
  ['axe', 2, ['Axe_0', 'Axe_1']],
])('%j finds, among the first of each id, %j at most', (query, limit, ids) => {
  expect(searchPfxTemplates(query, limit).map(({ id }) => id)).toEqual(ids)
})

test('without a word the first ones are found', () => {
  expect(searchPfxTemplates('')).toEqual(listPfxTemplates().slice(0, 50))
})

test('a template without a theme stands among others', () => {
  const groups = groupPfxTemplatesByTheme([template('A', ''), ...SWINGS.slice(0, 2), template('B', '')])
  expect([...groups].map(([theme, { length }]) => [theme, length])).toEqual([
    ['Other', 2],
    ['Axe', 2],
  ])
})

test('flags keep the order of their file; folders are sorted, and known by their exact name', () => {
  expect([getAnimationBitOptions('HitBits'), getAnimationBitOptions('SeqBits')]).toEqual([['B', 'A'], []])
  // Plain objects inherit `toString`, so the lookup may only count the index's own keys.
  expect([listFxFolders(), listFxFiles('b/X'), listFxFiles('B/X'), listFxFiles('toString')]).toEqual([
    ['a', 'b/X'],
    ['b\\X\\a.fx'],
    [],
    [],
  ])
})
