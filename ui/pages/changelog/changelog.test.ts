/*
 * Checks how the two lists of releases are joined and which notes a public build leaves out. The
 * entries are made up and passed in, so the expected results do not depend on `releases.json`.
 */
import { describe, expect, test } from 'vitest'
import { type ChangelogEntry, mergeChangelog, publicChangelog } from './changelog.ts'

const release = (version: string) => ({ version, semver: version, label: `Made up ${version}`, date: '2026-01-01' })
const old: ChangelogEntry = { version: '1', date: '2025-01-01', status: 'beta', changes: ['An old change'] }

describe('the changelog joins its two lists', () => {
  test('newer releases stand first; a version in both is told by the history', () => {
    // Nothing is sorted: 3 and 2 keep their order, the file's 1 drops out, and the history follows
    // at the end.
    const entries = mergeChangelog([release('3'), release('1'), release('2')], [old])
    expect(entries.map(({ version }) => version)).toEqual(['3', '2', '1'])
    expect(entries[2]).toBe(old)
  })

  test.each([
    ['its own sections', { sections: [{ title: 'New', items: ['a'] }], highlights: ['b'] }, 'New', ['a']],
    ['highlights alone', { highlights: ['b'] }, 'Highlights', ['b']],
    ['no notes at all', {}, 'Highlights', []],
  ])('a release with %s', (_, notes, title, items) => {
    const [entry] = mergeChangelog([{ ...release('2'), ...notes }], [])
    // The label 'Made up 2' and the version '2' are joined, and the missing status becomes
    // 'release'.
    expect(entry).toMatchObject({ versionLabel: 'Made up 2: 2', status: 'release', sections: [{ title, items }] })
  })
})

// Case does not matter, and any run of spaces may follow 'developer'. A hyphen or a plural s there
// prevents a match, so the last two notes stay.
test.each([
  ['Opens the SUPPORT HUB sooner', false],
  ['A Discord Support Bot answers', false],
  ['New developer  tooling', false],
  ['For Developer distributions only', false],
  ['Smoother development workflows', false],
  ['A developer-only switch', true],
  ['Thanks to all developers', true],
])('a public build and the note "%s"', (note, isShown) => {
  const head = { version: '1', date: '', status: 'rc' }
  const [listed, grouped] = publicChangelog([
    { ...head, changes: [note] },
    {
      ...head,
      sections: [
        { title: 'Some', items: [note, 'Plain'] },
        { title: 'One', items: [note] },
      ],
    },
  ])
  expect(listed?.changes).toEqual(isShown ? [note] : [])
  // 'One' holds nothing but the note, so the section goes with it.
  expect(grouped?.sections?.map(({ title }) => title)).toEqual(isShown ? ['Some', 'One'] : ['Some'])
  expect(grouped?.sections?.[0]?.items).toEqual(isShown ? [note, 'Plain'] : ['Plain'])
})
