import { strToU8, unzipSync } from 'fflate'
import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { DEFINITIONS_FOLDER, listPowerPaths, PACK_FILE, PATHS_FILE, POWER_FILES } from './canonicalData.ts'
import { readDefinitions } from './definitionFiles.ts'

const textsOf = (files: Iterable<readonly [string, Uint8Array]>) =>
  Object.fromEntries([...files].map(([name, bytes]) => [name, Buffer.from(bytes).toString('latin1')]))

test('definitions, pack and path list agree (else run: npm run canonical-data)', async () => {
  const definitions = await readDefinitions(DEFINITIONS_FOLDER, POWER_FILES)
  expect(textsOf(Object.entries(unzipSync(await readFile(PACK_FILE))))).toEqual(textsOf(definitions))
  expect(JSON.parse(await readFile(PATHS_FILE, 'utf8'))).toEqual(listPowerPaths(definitions))
})

test('each power is listed once, in the order of a search', () => {
  const powers = (...paths: string[]) => strToU8(paths.map(path => `Power ${path}\r\n{\r\n}\r\n`).join(''))
  const definitions = new Map([
    ['A_B.powers', powers('A.B.Late', 'A.B_C.Early', '// A.B.Cut', 'A.B.Two.Many')],
    ['A_Copy.powers', powers('a.b.late', 'a.B.10', 'A.B._1')],
    ['A.powersets', powers('A.B.Elsewhere')],
  ])
  expect(listPowerPaths(definitions)).toEqual([
    { path: 'A.B_C.Early', file: 'A_B.powers' },
    { path: 'A.B._1', file: 'A_Copy.powers' },
    { path: 'a.B.10', file: 'A_Copy.powers' },
    { path: 'A.B.Late', file: 'A_B.powers' },
  ])
})
