/*
 * Tests how generated text is measured against an example, and which example a record is paired
 * with. The table passes pairs of texts straight to compareWithReference, while the last test
 * chooses among the starter examples, which are loaded once beforehand.
 */
import { beforeAll, expect, test } from 'vitest'
import { newPower } from '#ui/records/powersets/power.ts'
import { loadStarterExamples } from '#ui/reference/library/starterExamples.ts'
import { compareWithReference } from './compareWithReference.ts'
import { pickReferenceExample, runReferenceCompare } from './referenceCompare.ts'

beforeAll(loadStarterExamples)

/**
 * The extra lines come before the powers: setOf(2, 'Odd 1') holds Odd 1, Powers A.B.P0 and Powers
 * A.B.P1.
 */
const setOf = (count: number, ...lines: string[]) =>
  `PowerSet A.B\n{\n${[...lines, ...Array.from({ length: count }, (_, n) => `Powers A.B.P${n}`)].join('\n')}\n}\n`

const MOD = 'Power A.B.C\n{\nName C\nAttribMod\n{\n}\n}'

test.each([
  ['a set much smaller than its example', 'powerset', setOf(7), setOf(12), /^warning .* has 7 Powers entries vs 12/],
  ['one a little smaller', 'powerset', setOf(8), setOf(12), undefined],
  ['only the own block of the example counts', 'powerset', setOf(4), setOf(4) + setOf(9), undefined],
  ['a set without powers', 'powerset', setOf(0), setOf(4), /^error Generated powerset has no Powers entries/],
  [
    'a common field is missing',
    'powerset',
    setOf(4),
    setOf(4, 'DisplayName "A"', 'Odd 1'),
    /field\(s\): DisplayName\.$/,
  ],
  ['another kind of block', 'npc', MOD, 'NPC "A"\n{\n}', /^error .* does not contain a NPC block/],
  ['a power without effects', 'incarnate', 'Power A.B.C\n{\nName C\n}', MOD, /^warning .* but generated file has none/],
  ['no example block to compare with', 'npc', '', '// nothing', undefined],
])('%s', (_, contentType, generatedContent, referenceContent, message) => {
  const found = compareWithReference({ generatedContent, referenceContent, contentType })
  const words = found.map(issue => `${issue.severity} ${issue.message}`)
  // The last finding alone is matched, so a row may yield others before it. A row without a
  // pattern must yield none.
  if (message) expect(words.at(-1)).toMatch(message)
  else expect(words).toEqual([])
})

test('a record is compared with what it resembles most', () => {
  const set = { name: 'Steam', archetypeTarget: 'Dominator', style: 'Assault', powers: [newPower('A'), newPower('B')] }
  // Archetype, category and number of powers give the points, not the name Steam. An example with
  // 5 powers would get 20 - 3 * 3 = 11 for its count.
  expect(pickReferenceExample('powerset', set)?.targetName).toBe('Dominator_Assault.Dark_Assault')
  expect(pickReferenceExample('npc', { name: 'Lantern' })?.targetName).toBe('Mira_Lantern')
  // This type has no examples to compare with, so the answer is empty before the files matter.
  expect(runReferenceCompare('TemporaryPower', { name: 'A' }, [])).toEqual({ referenceMatch: null, issues: [] })
})
