/*
 * Puts one small power text through import and export for five kinds of record, and looks for the
 * same lines in the resulting .powers file. The texts share one AttribMod body, so the demands are
 * equal whichever parser a kind uses. Zeros such as "Scale 0" and "Accuracy 0" must survive too.
 */
import { beforeEach, expect, test } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { EXAMPLE_SUITES } from '#ui/reference/examples/exampleSuites.ts'
import { inspectExport } from './inspectExport.ts'

beforeEach(() => void openTestStorage())

const LINES = [
  'Attrib kFire',
  'Scale 0',
  'ApplicationType kOnTick',
  'DisplayVictimHit "It burns"',
  'Requires enttype target> critter eq',
  'Suppress Attacked 10 kFalse',
  'Suppress Hit 3 kTrue',
  'Params',
  'Costume Embers',
]

/**
 * The last two of LINES are left off, as Params needs braces around its content and is written out
 * by hand.
 */
const powerAt = (path: string) =>
  `Power ${path}\n{\n\tName "X"\n\tAccuracy 0\n\tTimeToActivate 0\n\tAttribMod\n\t{\n${LINES.slice(0, -2).join('\n')}\nParams\n{\nCostume Embers\n}\n\t}\n}\n`

test.each([
  ['powerset', `PowerSet Pool.Embers\n{\n${powerAt('Pool.Embers.X')}Powers Pool.Embers.X\nAvailable 0\n}\n`],
  ['inherent', powerAt('Inherent.Inherent.X')],
  ['temporary', powerAt('Temporary_Powers.Temporary_Powers.X')],
  ['incarnate', powerAt('Incarnate.Judgement.X')],
  ['inspiration', powerAt('Inspirations.Small.X')],
] as const)('%s: an imported modifier leaves with every line that it came with', async (key, text) => {
  const { kind, parser, createImportEntity } = EXAMPLE_SUITES[key]
  const { files } = inspectExport(kind, await createImportEntity(parser(text) ?? {}, text))
  const power = files.find(({ filename }) => filename.endsWith('.powers'))?.content ?? ''
  const lines = power.split('\n').map(line => line.trim().replaceAll(/\s+/g, ' '))
  // Order and additional lines don't matter here, only that none of these is lost.
  expect(lines).toEqual(expect.arrayContaining([...LINES, 'Accuracy 0', 'TimeToActivate 0']))
})
