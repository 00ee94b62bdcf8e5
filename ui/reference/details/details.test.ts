/*
 * Checks the chain behind the example dialog: merging the example with its library entry, reading
 * the raw text again, and turning both into facts, sentences and diagnostics. Tests of whole
 * examples go through tell, which runs these steps in the order that the dialog needs. The tests
 * at the end call the helpers for names and values directly.
 */
import { expect, test } from 'vitest'
import { EXAMPLE_SOURCE_TYPES, normalizeExample, type ReferenceExample } from '../examples/exampleRecord.ts'
import type { ReferenceEntry } from '../library/referenceIndex.ts'
import { gatherDetails } from './exampleDetails.ts'
import { buildParserDiagnostics } from './parserDiagnostics.ts'
import { readExample } from './readExample.ts'
import { formatFieldValue, hasValue, humanizeFileName } from './shownValues.ts'
import { buildSuiteSummary } from './suiteSummary.ts'
import { getSuiteTypeLabel, getUsageLabel, inferSuiteType } from './suiteTypes.ts'
import { describeExampleUsefulness } from './usefulness.ts'

/**
 * The cast lets a test give just the data it is about and leave out fields that the type requires.
 */
const exampleOf = (contentType: ReferenceExample['contentType'], data: Partial<ReferenceExample['data']>) =>
  normalizeExample<ReferenceExample>({
    id: 'x',
    name: 'X',
    contentType,
    sourceType: EXAMPLE_SOURCE_TYPES.referenceLibrary,
    data: data as ReferenceExample['data'],
  })

const power = (path: string, ...lines: string[]) => `Power ${path}\n{\n${lines.join('\n')}\n}`

/** Returns everything that the dialog shows, by its labels. */
function tell(example: ReferenceExample | null, entry: Partial<ReferenceEntry> | null = null) {
  // The cast allows an entry with a few fields. A null entry goes through unchanged and stands for
  // an example that has no library entry.
  const details = gatherDetails(example, entry as ReferenceEntry)
  const read = readExample(details)
  // Values are compared as the text on screen, so a number 1 is expected as '1'.
  const facts = buildSuiteSummary(details, read.parsed).map(({ label, value }) => [label, formatFieldValue(value)])
  return {
    details,
    facts: Object.fromEntries(facts),
    why: describeExampleUsefulness(details, read.parsed),
    diagnostics: buildParserDiagnostics(details, read),
  }
}

// The slot can come from nowhere but the middle part of the path, as the text has no field for it.
// Lore is a standard slot and Custom_Slot is not, which changes both the slot type and the first
// sentence. The display name is a message key, so its label becomes "Display Text Key".
test.each([
  ['Incarnate.Lore.Foo', 'Lore', 'Standard player slot', /^Useful Lore slot Incarnate reference/],
  ['Incarnate.Custom_Slot.Foo', 'Custom_Slot', 'Special/custom slot', /special\/custom slot pattern \(Custom_Slot\)/],
])('an incarnate power in %s', (path, slot, kind, sentence) => {
  const { facts, why } = tell(exampleOf('incarnate', { rawContent: power(path, 'DisplayName "P1664484399"') }))
  expect(facts).toMatchObject({ 'Slot Key': slot, 'Slot Type': kind, 'Display Text Key': 'P1664484399', Tier: '1' })
  expect(why[0]).toMatch(sentence)
})

// Three kinds of little knowledge must stay apart: a recharge of 0 is kept, an emptied count is
// read as 0, and a tier that is absent becomes "Unknown".
test('an example without its text tells what the index knows', () => {
  const { facts, diagnostics } = tell(exampleOf('incarnate', { summary: { rechargeTime: 0, attribmodCount: '' } }))
  expect(facts).toMatchObject({ Tier: 'Unknown', Recharge: '0', 'AttribMod Count': '0', 'Slot Key': 'Needs review' })
  expect(diagnostics).toMatchObject({
    parserStatus: 'Raw Source Unavailable',
    parserNotes: ['Raw source text is unavailable for deterministic detail re-parse in this panel.'],
  })
})

// The enhancement kind has no cards of its own, so the general ones are used. Their identifier is
// blank here and filtered out, which leaves the preview as the single fact.
test('a library entry alone is enough', () => {
  const { details, facts, diagnostics } = tell(null, {
    fileName: 'Cog.salvage',
    relativePath: 'data/Cog.salvage',
    inferredContentType: 'Enhancement',
    confidence: 0.95,
    confidenceLabel: 'High',
    previewSummary: 'A cog',
  })
  expect(details).toMatchObject({
    title: 'Cog.salvage',
    contentLabel: 'Enhancement',
    sourcePath: 'src/reference-data/data/Cog.salvage',
    sourceFolder: 'src/reference-data/data',
    confidenceText: 'High (0.95)',
    usageLabel: 'Needs Review',
  })
  expect(facts).toEqual({ 'Preview Summary': 'A cog' })
  expect(diagnostics.parserStatus).toBe('Raw Source Unavailable')
})

// A powerset has cards but no reader. Its text is present, so the status must not claim that the
// source is unavailable.
test('kinds that nobody reads again say so', () => {
  const { diagnostics, facts } = tell(exampleOf('powerset', { rawContent: 'PowerSet A.B\n{\n}', powerCount: 3 }))
  expect(facts['Power Count']).toBe('3 powers')
  expect(diagnostics).toMatchObject({
    parserStatus: 'Not Parsed',
    parserNotes: ['Deterministic powerset parser could not extract a focused entry.'],
  })
})

// An empty or unknown name must not settle the matter: after 'Odd' and '', the third name still
// decides.
test.each<[names: [string, string?, string?], expected: string]>([
  [['Animation / FX / PFX'], 'animation'],
  [['Archetype/Class'], 'archetype'],
  [['Enhancement'], 'enhancement'],
  [['', 'npc'], 'npc'],
  [['Odd', '', 'Temporary Power'], 'temporary'],
])('%j belongs to %s', (names, expected) => {
  expect(inferSuiteType(...names)).toBe(expected)
})

// A written label is used, trimmed. Without one, the flag for players goes before the one for
// special cases.
test.each([
  [{ exampleCategoryLabel: ' Player Powerset ' }, 'Player Powerset'],
  [{ isPlayerUsable: true, isSpecialCase: true }, 'Player Example'],
  [{ exampleCategory: 'NPC' }, 'NPC Example'],
  [{}, 'Needs Review'],
])('%j is for: %s', (data, expected) => {
  expect(getUsageLabel(data, null)).toBe(expected)
})

// 0 and false count as values, blank text and an empty list don't. In the file name, the ending
// goes and the two hyphens become one space.
test('values and names as they are shown', () => {
  expect([0, '', ' ', [], null, false].map(hasValue)).toEqual([true, false, false, false, false, true])
  expect([['a', 'b'], true, 0].map(formatFieldValue)).toEqual(['a, b', 'Yes', '0'])
  expect(humanizeFileName('blaster_ranged--fire.powersets')).toBe('Blaster Ranged Fire')
  expect([getSuiteTypeLabel(''), getSuiteTypeLabel('npc')]).toEqual(['Unknown', 'NPC'])
})
