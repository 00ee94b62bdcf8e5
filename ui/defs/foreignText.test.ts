/*
 * Checks that the readers get through foreign, broken or never-closed texts in limited processor
 * time. The first test also demands that most of its readers find nothing, while the other two
 * discard the results, so there a reader fails by throwing or by being slow. Each test takes the
 * processor time before and after its calls and compares the difference with a limit in
 * milliseconds.
 */
import { expect, test } from 'vitest'
import { parseAnimationSource } from './animations/readAnimation.ts'
import { parseArchetypeDef } from './archetypes/readArchetype.ts'
import { parseRecipeDefs } from './crafting/readRecipe.ts'
import { parseSalvageDefs } from './crafting/readSalvage.ts'
import { parseBoostSets } from './enhancements/readBoostSets.ts'
import { parseEnhancementPower } from './enhancements/readEnhancementPower.ts'
import { parseIncarnatePowerDef } from './incarnates/readIncarnatePower.ts'
import { parseInherentPowerDef } from './inherent-powers/readInherentPower.ts'
import { parseInspirationDef } from './inspirations/readInspiration.ts'
import { parseNpcDef } from './npcs/readNpc.ts'
import { parsePowersFile } from './powersets/readPower.ts'
import { parsePowersetDef } from './powersets/readPowerset.ts'
import { parseTemporaryPowerDef } from './temporary-powers/readTemporaryPower.ts'
import { listDefBlockNames, locateDefBlock } from './text/defBlocks.ts'
import { parseAttribModBlocks, readDefField, readTopLevelFields } from './text/defFields.ts'

const MEGABYTE = 1_000_000

/** The processor time used so far, in milliseconds. Other programs on a busy machine don't add to it. */
const worked = () => process.cpuUsage().user / 1000

/** A reader whose time grows with the square of the text needs minutes here. The others must pass on a busy machine. */
const PATIENT = { timeout: 60_000 }

/**
 * A formula instead of random numbers gives the same text in each run: index 1 gives 32, a blank,
 * and index 2 gives 126, a tilde. The pattern repeats every 256 characters.
 */
const bytes = Array.from({ length: MEGABYTE }, (_, index) => String.fromCharCode((index * index * 31 + index) % 256))

const FOREIGN: [string, string][] = [
  ['binary bytes', bytes.join('')],
  ['a megabyte of blanks', ' '.repeat(MEGABYTE)],
  ['a megabyte of empty lines', '\r\n'.repeat(MEGABYTE / 2)],
  ['a hundred thousand open braces', '{'.repeat(100_000)],
  ['a hundred thousand closing braces', '}\n'.repeat(100_000)],
  ['an unclosed quote', `Power "${'a'.repeat(MEGABYTE)}`],
  ['headers without a block', 'Power PowerSet Class\n'.repeat(50_000)],
  ['slashes', '/'.repeat(MEGABYTE)],
]

test.each(FOREIGN)('%s hold nothing, and say so quickly', PATIENT, (_, text) => {
  const start = worked()
  expect(parsePowersetDef(text)).toBeUndefined()
  expect(parseArchetypeDef(text)).toBeUndefined()
  expect(parsePowersFile(text)).toEqual([])
  expect(parseAttribModBlocks(text)).toEqual([])
  expect(locateDefBlock(text, 'Power', 'A.B.C')).toBeUndefined()
  expect(listDefBlockNames(text, 'PowerSet')).toEqual([])
  // The results of these two calls aren't compared; they only have to return, and their time
  // counts towards the limit.
  readDefField(text, 'Name')
  readTopLevelFields(text)
  expect(worked() - start).toBeLessThan(4000)
})

test.each([
  ['powers', 'Power A.B.C\n{\n\tRange 1\n'],
  ['modifiers', 'Power A.B.C\n{\nAttribMod\n{\n'],
  ['powersets', 'PowerSet A.B\n{\nPower A.B.C\n{\n'],
  ['classes', 'Class\n{\n'],
])('a long file that lost its closing braces is still read quickly: %s', PATIENT, (_, lines) => {
  // None of the repeated blocks is closed. The powers case has 23 characters a round, 460,000 in
  // all, so a reader that searched from each header to the end of the text for a closing brace
  // would take about 4.6 billion steps.
  const text = lines.repeat(20_000)
  const start = worked()
  parsePowersFile(text)
  parsePowersetDef(text)
  parseArchetypeDef(text, 'X')
  expect(worked() - start).toBeLessThan(4000)
})

const SUITE_READERS = [
  parseTemporaryPowerDef,
  parseInherentPowerDef,
  parseInspirationDef,
  parseIncarnatePowerDef,
  parseNpcDef,
  parseAnimationSource,
  parseEnhancementPower,
  parseBoostSets,
  parseSalvageDefs,
  parseRecipeDefs,
]

test.each([
  ...FOREIGN,
  ['a power that is never closed', 'Power A.B.C\n{\nAttribMod\n{\n'.repeat(20_000)],
  [
    'a hundred thousand unknown keys',
    `Power A\n{\n${Array.from({ length: 100_000 }, (_, index) => `K${index} 1\n`).join('')}`,
  ],
  ['an NPC that is never closed', 'NPC A\n{\nCostume\n{\n'.repeat(20_000)],
  ['recipes that are never closed', 'DetailRecipe A\n{\n'.repeat(20_000)],
  ['lists in lists', '['.repeat(100_000)],
])('every reader of a suite is through quickly: %s', PATIENT, (_, text) => {
  const start = worked()
  // Each text passes through the ten readers twice, with and without the second argument, so the
  // limit covers twenty calls together.
  for (const read of SUITE_READERS) read(text, 'X')
  for (const read of SUITE_READERS) read(text)
  expect(worked() - start).toBeLessThan(6000)
})
