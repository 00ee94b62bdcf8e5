/*
 * Checks which power paths are collected from several files, and in which order.
 */
import { expect, test } from 'vitest'
import { listPowerPaths } from './listPowerPaths.ts'

test('each power is listed once, in the order of a search', () => {
  const powers = (...paths: string[]) => paths.map(path => `Power ${path}\r\n{\r\n}\r\n`).join('')
  // `a.b.late` differs from `A.B.Late` only in letter case, so the first file keeps it. The
  // four-part path and the .powersets file add nothing.
  const files = new Map([
    ['A_B.powers', powers('A.B.Late', 'A.B_C.Early', '// A.B.Cut', 'A.B.Two.Many')],
    ['A_Copy.powers', powers('a.b.late', 'a.B.10', 'A.B._1')],
    ['A.powersets', powers('A.B.Elsewhere')],
  ])
  expect(listPowerPaths(files)).toEqual([
    { path: 'A.B_C.Early', file: 'A_B.powers' },
    { path: 'A.B._1', file: 'A_Copy.powers' },
    { path: 'a.B.10', file: 'A_Copy.powers' },
    { path: 'A.B.Late', file: 'A_B.powers' },
  ])
})
