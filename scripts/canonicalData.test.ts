/*
 * Checks that the zip pack and the JSON path list still match the definition files in the tree, by
 * unpacking the one and deriving the other anew.
 */
import { unzipSync } from 'fflate'
import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { listPowerPaths } from '#ui/defs/powersets/listPowerPaths.ts'
import { DEFINITIONS_FOLDER, PACK_FILE, PATHS_FILE, POWER_FILES } from './canonicalData.ts'
import { readDefinitions, textsOf } from './definitionFiles.ts'

/**
 * Latin-1 gives each byte a character of its own, so equal strings mean equal bytes.
 */
const lettersOf = (files: Iterable<readonly [string, Uint8Array]>) =>
  Object.fromEntries([...files].map(([name, bytes]) => [name, Buffer.from(bytes).toString('latin1')]))

test('definitions, pack and path list agree (else run: npm run canonical-data)', async () => {
  const definitions = await readDefinitions(DEFINITIONS_FOLDER, POWER_FILES)
  expect(lettersOf(Object.entries(unzipSync(await readFile(PACK_FILE))))).toEqual(lettersOf(definitions))
  expect(JSON.parse(await readFile(PATHS_FILE, 'utf8'))).toEqual(listPowerPaths(textsOf(definitions)))
})
