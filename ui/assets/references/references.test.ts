/*
 * Checks how stored references are matched with an index: exactly, by the closest path or by name,
 * and which status validation then reports. Entries are written as short source:archive:path texts
 * and expanded by `entry`, while `textOf` turns a found entry back into such a text. Most tables
 * order their index so that simply taking the first entry would give the wrong answer.
 */
import { expect, test } from 'vitest'
import { normalizeAssetReference } from '#ui/records/normalizeAssetReference.ts'
import { type AssetEntry, describeAsset } from '../entries/assetEntry.ts'
import { setAssetIndexSnapshot } from '../index/assetIndexSnapshot.ts'
import { normalizeAssetSource } from '../sources/assetSource.ts'
import { assetReferenceFromEntry } from './assetReferenceFromEntry.ts'
import { resolveAssetReference, scoreAssetPathMatch } from './resolveAssetReference.ts'
import { validateAssetReference } from './validateAssetReference.ts'

/** An archive's entry, written as source:archive:path. */
function entry(text: string, index = 0): AssetEntry {
  // An empty first part, as in ':x:p/hero.geo', gives an entry without a source: its id becomes
  // null below.
  const [sourceId, piggFileName = '', path = ''] = text.split(':')
  const name = path.slice(path.lastIndexOf('/') + 1)
  return {
    sourceKind: 'pigg',
    sourcePath: `/game/${piggFileName}`,
    piggFileName,
    piggRelativePath: `sub/${piggFileName}`,
    modifiedTimeMs: null,
    offset: 0,
    storedSize: 0,
    uncompressedSize: 0,
    isCompressed: false,
    timestamp: 0,
    ...describeAsset(index, path, name, {
      sourceId: sourceId || null,
      sourceLabel: 'Game',
      sourceType: 'pigg_library',
    }),
  }
}

/**
 * `map` also passes the position, which becomes the entry's index.
 */
const entries = (...texts: string[]) => texts.map(entry)

/**
 * `fields` comes last, so a test can replace the name and type as well as add a source or archive.
 */
const reference = (relativePath: string, fields: object = {}) =>
  normalizeAssetReference({ name: 'Hero.geo', assetType: 'geo', relativePath, ...fields })

const textOf = (found: AssetEntry | null) => found && `${found.sourceId}:${archiveName(found)}:${found.relativePath}`
const archiveName = (found: AssetEntry) => (found.sourceKind === 'pigg' ? found.piggFileName : '')

// The entry in two.pigg comes first and has the same source and path, so only the archive can tell
// the two apart.
test('a stored reference finds its entry again', () => {
  const hero = entry('a:one.pigg:models/Hero.geo')
  const kept = assetReferenceFromEntry(hero)
  expect(kept).toMatchObject({
    name: 'Hero.geo',
    containerReference: 'sub/one.pigg',
    containerLabel: 'one.pigg',
    viewerContext: { sourceId: 'a', piggFileName: 'one.pigg', browsePath: 'models', assetType: 'geo' },
  })
  expect(resolveAssetReference([entry('a:two.pigg:models/Hero.geo'), hero], kept)).toEqual({
    matchedEntry: hero,
    matchKind: 'exact',
    focusBrowsePath: 'models',
    message: '',
  })
})

// Each row leaves out the candidate that won the row before, so the next weaker key must decide:
// source with archive, source alone, archive alone, then path alone.
test.each([
  ['the same archive of the same source', ['b:x:p/h', 'a:y:p/h', 'b:y:p/h', 'a:x:P/h'], 'a:x:P/h'],
  ['another archive of the same source', ['b:x:p/h', 'a:y:p/h'], 'a:y:p/h'],
  ['the same archive of another source', ['b:y:p/h', 'b:x:p/h'], 'b:x:p/h'],
  ['the first with this path', ['c:z:p/h', 'b:y:p/h'], 'c:z:p/h'],
])('of equal paths %s comes first', (_, index, found) => {
  // Written in other letter case and with a backslash, so the rows also check that such
  // differences don't matter.
  const wanted = reference('P\\H', { sourceId: 'A', piggFileName: 'X' })
  expect(textOf(resolveAssetReference(entries(...index), wanted).matchedEntry)).toBe(found)
})

// 360 is 300 for the same file name and 60 for one path inside the other. 340 is 300 plus two
// shared leading folders at 20 each. '/' has no parts, so it scores 0.
test.each([
  ['characters/hero.geo', 'object_library/characters/hero.geo', 360],
  ['characters/hero.geo', 'characters/villain.geo', 20],
  ['a/b/c.geo', 'A\\B\\c.geo', 1000],
  ['a/b/c.geo', 'a/b/d/c.geo', 340],
  ['a', 'b', 0],
  ['/', 'b', 0],
])('%s and %s have %i in common', (one, other, score) => {
  expect(scoreAssetPathMatch(one, other)).toBe(score)
  // The score must not depend on which path is given first.
  expect(scoreAssetPathMatch(other, one)).toBe(score)
})

// In the third row the file name alone gives 300 to source c, but 300 plus 200 for the wanted
// source gives 500. The other entry of source a gets only 20 plus 200.
test.each([
  ['the closest path', ['a:x:heroes/villain.geo', 'a:x:lib/heroes/hero.geo'], 'a:x:lib/heroes/hero.geo'],
  ['the earlier of equals', ['c:x:1/hero.geo', 'c:x:2/hero.geo'], 'c:x:1/hero.geo'],
  ['one of its own source', ['c:x:1/hero.geo', 'a:x:heroes/other.geo', 'a:x:2/hero.geo'], 'a:x:2/hero.geo'],
  // Names count only if no path has anything in common, not even a folder.
  ['a path before a name', ['a:x:other/HERO.geo/z', 'a:x:heroes/z.txt'], 'a:x:heroes/z.txt'],
  ['a name', ['a:x:1/a.geo', 'a:x:2/Hero.geo', 'a:x:3/b.geo'], 'a:x:2/Hero.geo'],
])('without an exact match the closest is %s', (_, index, found) => {
  // The row about names needs a path that shares nothing with the index, or the search by path
  // would already find something.
  const path = found === 'a:x:2/Hero.geo' ? 'gone/away.txt' : 'heroes/hero.geo'
  const resolution = resolveAssetReference(entries(...index), reference(path, { sourceId: 'a' }))
  expect(resolution).toMatchObject({ matchKind: 'partial', message: expect.stringContaining('closest') })
  expect(textOf(resolution.matchedEntry)).toBe(found)
})

// Path, name and type all differ from the only entry, so both searches score 0 and the folder
// comes from the reference itself.
test('a reference without any match still names its folder', () => {
  const wanted = reference('heroes/hero.geo', { assetType: 'fx', name: 'x' })
  expect(resolveAssetReference(entries('a:x:b/c.txt'), wanted)).toMatchObject({
    matchKind: 'none',
    focusBrowsePath: 'heroes',
  })
})

const SOURCE = normalizeAssetSource({ id: 'a', path: '/game' }, 0)
const HERO = reference('p/hero.geo', { sourceId: 'a' })

// The rows also fix the order of the checks. A missing folder is reported even though the index is
// empty, and an entry without a source doesn't count as an index of another source.
test.each([
  ['no path', reference(''), [SOURCE], ['a:x:p/hero.geo'], 'unknown', 'Insufficient asset metadata to validate.'],
  [
    'a source that is gone',
    HERO,
    [{ ...SOURCE, id: 'b' }],
    ['a:x:p/hero.geo'],
    'source_unavailable',
    'Source unavailable.',
  ],
  [
    'a disabled source',
    HERO,
    [{ ...SOURCE, enabled: false }],
    ['a:x:p/hero.geo'],
    'source_unavailable',
    'Source unavailable.',
  ],
  [
    'a missing folder',
    HERO,
    [{ ...SOURCE, status: 'missing' as const }],
    [],
    'source_unavailable',
    'Source unavailable.',
  ],
  [
    'an index of another source',
    HERO,
    [SOURCE],
    ['b:x:p/hero.geo'],
    'source_unavailable',
    'Source is not currently indexed.',
  ],
  ['no index', HERO, [SOURCE], [], 'unknown', 'No indexed asset metadata available for validation.'],
  ['a match', HERO, [SOURCE], ['a:x:p/hero.geo'], 'valid', 'Asset resolved in current index.'],
  ['an archive opened by hand', HERO, [SOURCE], [':x:p/hero.geo'], 'valid', 'Asset resolved in current index.'],
  ['no known sources', HERO, [], ['b:x:p/hero.geo'], 'valid', 'Asset resolved in current index.'],
  ['a similar path', HERO, [SOURCE], ['a:x:q/hero.geo'], 'partial_match', 'Possible match found in current index.'],
  ['nothing like it', HERO, [SOURCE], ['a:x:q/z.txt'], 'missing', 'Asset not currently indexed.'],
])('a reference with %s', (_, wanted, sources, index, status, message) => {
  // Validation takes its entries from the snapshot and not from an argument, so this must come
  // first.
  setAssetIndexSnapshot(entries(...index))
  expect(validateAssetReference(wanted, sources)).toMatchObject({ status, message })
})
