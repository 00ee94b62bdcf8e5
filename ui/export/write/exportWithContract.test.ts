/*
 * Checks which exports are refused, how the deployment warning is passed on, and how a plan
 * settles its terms. No case gets as far as a folder picker or a download: each export here lacks
 * a contract, fails validation or has no files.
 */
import { expect, test } from 'vitest'
import { previewExportPlan } from './exportPlan.ts'
import { exportWithContract } from './exportWithContract.ts'

const GLOVE = { name: 'EMP_Glove', displayName: 'EMP Glove' }
const powers = { filename: 'a.powers', content: '' }

// An empty list passes validation and is refused by the writer, so its message lacks the
// validation prefix. In the last case, the file without a section lands in the suite's default
// `data/defs/powers` and collides with the one that names this folder, while the one in `texts`
// has a path of its own.
test.each([
  ['InherentMechanic', [powers], 'No export contract registered for InherentMechanic.'],
  ['', [powers], 'No export contract registered for .'],
  ['NPC', [], 'No exportable files were generated.'],
  [
    'NPC',
    [{ content: 'x' }, { filename: 'b.nd' }, null],
    'Export validation failed: Export file is missing a filename.; Export file b.nd is missing string content.; Export file entry is not an object.',
  ],
  [
    'TemporaryPower',
    [powers, { ...powers, section: 'texts' }, { ...powers, section: 'data/defs/powers' }],
    'Export validation failed: Duplicate export file path: data/defs/powers/a.powers.',
  ],
])('an export of %j with %j is refused', async (key, files, message) => {
  expect(await exportWithContract(key, GLOVE, files)).toMatchObject({
    success: false,
    method: 'none',
    fileCount: 0,
    message,
  })
})

// Even with no files to write, the result carries the warnings, since the suite has a contract.
// Passing them back in must not double them.
test('a gated suite warns of it once', async () => {
  const first = await exportWithContract('EnhancementSet', GLOVE, [])
  const again = await exportWithContract('EnhancementSet', GLOVE, [], { manualOnlyWarnings: first.manualOnlyWarnings })
  expect(first.manualOnlyWarnings).toEqual([expect.stringContaining('not been through a real binner')])
  expect(again.manualOnlyWarnings).toEqual(first.manualOnlyWarnings)
})

test.each([
  ['Powerset', {}, 'powerset', 'serverDataMirror', 'data/defs/powers'],
  ['Powerset', { layout: 'legacy' as const }, 'powerset', 'legacy', 'data/defs/powers'],
  ['InherentMechanic', { contract: 'InherentPower' }, 'inherentPower', 'legacy', 'data/defs/powers'],
  ['Unknown', {}, undefined, 'legacy', 'Misc'],
  ['Unknown', { defaultSection: 'data' }, undefined, 'legacy', 'data'],
])('the plan of %s with %j', (key, options, suiteKey, layout, section) => {
  // The record has no name, so the folder name comes from the key.
  const plan = previewExportPlan(key, {}, [powers, { filename: 'b', section: 'own', isFragment: true }], options)
  expect(plan.contract?.suiteKey).toBe(suiteKey)
  expect(plan).toMatchObject({ layout, creationFolderName: `${key}_Creation`, fileCount: 2, manualOnlyWarnings: [] })
  expect(plan.files).toEqual([
    { filename: 'a.powers', section, isFragment: false, mergeTarget: '' },
    { filename: 'b', section: 'own', isFragment: true, mergeTarget: '' },
  ])
})
