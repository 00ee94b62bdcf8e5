/*
 * Checks how blocks are found by keyword and name, and what is returned as their name and body.
 * One sample file with comments serves the lookup and the list of names, while short inline texts
 * cover nesting, a missing brace and dotted headers.
 */
import { describe, expect, test } from 'vitest'
import {
  extractDefBlock,
  extractDottedDefBlock,
  listDefBlockNames,
  listDefBlocks,
  locateDefBlock,
} from './defBlocks.ts'

/**
 * The slashes inside the quoted path must survive the removal of comments, unlike those of the
 * first line. Windows line breaks, a blank line before a brace and a brace on the header's own
 * line are all covered.
 */
const FILE = `\uFEFF// NAME: Blaster_Ranged\r
Power Blaster_Ranged.Fire_Blast.Flares\r
\r
{\r
\tVisualFX "menu//Flares.pfx"\r
\tAttribMod\r
\t{\r
\t\tScale 1\r
\t}\r
}\r
\tPOWER "Old Flames" {\r
\tRange 20\r
}\r
`

test.each([
  ['the first block without a name', 'Power', undefined, 'Blaster_Ranged.Fire_Blast.Flares', 'menu'],
  [
    'a name in another letter case, answered as asked',
    'Power',
    'blaster_ranged.fire_blast.flares',
    'blaster_ranged.fire_blast.flares',
    'menu',
  ],
  ['a quoted name', 'Power', 'old flames', 'old flames', 'Range 20'],
  ['not the beginning of a longer path', 'Power', 'Blaster_Ranged.Fire_Blast', undefined, ''],
  ['dots are dots', 'Power', 'Blaster_RangedxFire_Blast.Flares', undefined, ''],
  ['not a longer keyword', 'Pow', undefined, undefined, ''],
])('%s', (_, keyword, wanted, name, inside) => {
  const block = locateDefBlock(FILE, keyword, wanted)
  expect(block?.name).toBe(name)
  // Where no block is expected, `inside` is empty and this check passes trivially, so the name
  // decides.
  expect(block?.body ?? '').toContain(inside)
})

test('all names, quoted ones without their quotes', () => {
  expect(listDefBlockNames(FILE, 'Power')).toEqual(['Blaster_Ranged.Fire_Blast.Flares', 'Old Flames'])
})

test('a nested block is listed after its parent', () => {
  expect(listDefBlocks('Power A {\nPower B {\n X 1 }\n}', 'Power')).toEqual([
    { name: 'A', body: '\nPower B {\n X 1 }\n' },
    { name: 'B', body: '\n X 1 ' },
  ])
})

test('a block that is never closed ends before the last character', () => {
  // The last character is taken for the missing closing brace, so the X is lost from the body.
  expect(extractDefBlock('Power A {\nName X', 'Power')?.body).toBe('\nName ')
})

describe('dotted blocks', () => {
  const text = 'Inherent.Inherent.Gauntlet\n{\n Level 1\n}\nRage { Level 2 }'
  test.each([
    [undefined, 'Inherent.Inherent.Gauntlet', '\n Level 1\n'],
    ['Inherent.Gauntlet', 'Inherent.Gauntlet', '\n Level 1\n'],
    ['Rage', 'Rage', ' Level 2 '],
  ])('asked for %s', (wanted, name, body) => {
    expect(extractDottedDefBlock(text, 'Inherent', wanted)).toEqual({ name, body })
  })
})
