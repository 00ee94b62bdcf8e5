/*
 * Checks the exported files of inspirations from end to end: the first test starts from a new
 * record, the second from a parsed definition. Between them they cover the message keys of a stock
 * set and the choice between an imported word and a number.
 */
import { expect, test } from 'vitest'
import { newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { buildInspirationExports } from './inspirationFiles.ts'
import { parseInspirationDef } from './readInspiration.ts'

test('a stock set keeps its texts, which the game already has', () => {
  // The files are taken by position, and the empty slot skips the categories file.
  const [powers, powersets, , messages] = buildInspirationExports({ ...newInspiration('Tonic'), tier: 'Medium' })
  expect(powers?.mergeTarget).toBe('data/defs/powers/Inspirations_Medium.powers')
  expect(powersets?.content).toContain(`PowerSet Inspirations.Medium
{
	Name             "Medium"
	DisplayName      "P3252633729"
	DisplayShortHelp "P3252633729"
	DisplayHelp      "P2017860238"
	IconName         "Medium_set.ico"
`)
  expect(powersets?.inheritedPStrings).toEqual(['P3252633729', 'P2017860238'])
  expect(messages?.content).not.toContain('_Set_')
})

test('a mode that an effect sets is written until a number takes its place', () => {
  const imported = parseInspirationDef('Power Inspirations.Lab.Rage\n{\nAttribMod\n{\nMagnitude kRage_Mode\n}\n}')
  // Without an argument the spread adds nothing, so the modifiers stay as they were parsed.
  const magnitudes = (magnitude?: number) => {
    const attribMods = imported?.attribMods.map(mod => ({ ...mod, ...(magnitude && { magnitude }) }))
    const [powers] = buildInspirationExports({ ...imported, attribMods })
    return Array.from(powers?.content.matchAll(/Magnitude +(\S+)/g) ?? [], ([, value]) => value)
  }
  expect([magnitudes(), magnitudes(3)]).toEqual([['kRage_Mode'], ['3']])
})
