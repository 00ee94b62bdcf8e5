/*
 * Checks which repository is taken from a package description. Each case hands over a description
 * and compares the feed as 'owner/repo'.
 */
import { expect, test } from 'vitest'
import { resolveUpdateFeed } from './updateFeed.ts'

const github = (owner: string, repo = 'tool') => ({ provider: 'github', owner, repo })
/**
 * The blanks around the repository name must be trimmed away. The owner contains 'your' and is
 * still accepted, since only a `publish` entry is tested for placeholders.
 */
const publicRelease = { owner: 'your-team', repo: ' tool ' }

test.each([
  ['nothing', undefined, undefined],
  ['no words of releases', { version: '1.0.0' }, undefined],
  ['fields that nobody has filled in', { tessmark: { publicRelease: { owner: '', repo: ' ' } } }, undefined],
  ['one entry', { build: { publish: github(' team ') } }, 'team/tool'],
  ['an entry behind one for elsewhere', { build: { publish: [{ provider: 's3' }, github('team')] } }, 'team/tool'],
  ['a sound entry behind a placeholder', { build: { publish: [github('TODO'), github('team')] } }, undefined],
  ['a placeholder in any case', { build: { publish: github('team', 'Your-Repo') } }, undefined],
  ['the same text as a public release', { tessmark: { publicRelease } }, 'your-team/tool'],
  [
    'a placeholder and a public release',
    { build: { publish: github('TODO') }, tessmark: { publicRelease } },
    'your-team/tool',
  ],
])('%s', (_, description, expected) => {
  const feed = resolveUpdateFeed(description)
  // A missing feed stays undefined here, so it can be compared like the other results.
  expect(feed && `${feed.owner}/${feed.repo}`).toBe(expected)
})
