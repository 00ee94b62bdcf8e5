/*
 * Runs the inspiration checks over files that the exporter has made, first untouched and then with
 * faults put in. A row lists the exact messages in order, so a new wording or another order of the
 * checks fails here too.
 */
import { expect, test } from 'vitest'
import { buildInspirationExports } from '#ui/defs/inspirations/inspirationFiles.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { validateInspirationBundle } from './inspirationBundle.ts'

const SOUND = buildInspirationExports({ ...newInspiration('Lucky_Charm'), displayName: 'Lucky Charm' })

/**
 * Makes new file objects, because the rows share SOUND. A plain string as `from` replaces its
 * first occurrence, a pattern with `g` replaces them all.
 */
const changed = (filename: string, from: string | RegExp, to: string) =>
  SOUND.map(file => (file.filename === filename ? { ...file, content: file.content.replace(from, to) } : file))

// In the fourth row the .powers file still defines Inspirations.Small.Lucky_Charm, so the set and
// the category are at fault. In the last one, `slice(0, 3)` drops the .ms file.
test.each<[what: string, files: readonly ExportFile[], issues: string[]]>([
  ['as they are written', SOUND, []],
  ['without any', [], ['Missing Inspirations_<Set>.powers fragment export file.']],
  [
    'with a power of another type',
    changed('Inspirations_Small.powers', 'kInspiration\n', 'kClick\n'),
    ['Inspiration Power block must use Type kInspiration.'],
  ],
  [
    'whose set and category lead elsewhere',
    changed('Inspirations.powersets', /Lucky_Charm/g, 'Charm').map(file =>
      file.filename === 'Player_Inspirations.categories' ? { ...file, content: '' } : file,
    ),
    [
      'Inspirations.powersets does not reference Inspirations.Small.Lucky_Charm.',
      'Player_Inspirations.categories does not include PowerSets Inspirations.Small.',
    ],
  ],
  [
    'that would take the place of the game’s own',
    SOUND.slice(0, 3).map((file, index) => (index === 0 ? { ...file, mergeTarget: '' } : file)),
    [
      'Missing Player_Inspirations.ms fragment export file.',
      'Inspirations_Small.powers is missing fragment merge metadata (isFragment/mergeTarget).',
    ],
  ],
])('the files of an inspiration %s', (_, files, issues) => {
  expect(validateInspirationBundle(files).map(({ message }) => message)).toEqual(issues)
})
