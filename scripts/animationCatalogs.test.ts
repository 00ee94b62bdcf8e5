/*
 * Builds the animation catalogs anew in memory and compares them with the stored JSON files, so a
 * change to the effect files without a new run of the script fails.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { ANIMATIONS_FOLDER, buildCatalog } from './animationCatalogs.ts'

const readMade = async (name: string): Promise<unknown> =>
  JSON.parse(await readFile(join(ANIMATIONS_FOLDER, `${name}.json`), 'utf8'))

test('the catalogs and the effect files agree (else run: npm run animation-catalogs)', async () => {
  const { vocabulary, fxPaths, templates } = await buildCatalog()
  expect(await readMade('bitVocabulary')).toEqual(vocabulary)
  expect(await readMade('fxPaths')).toEqual(fxPaths)
  expect(await readMade('pfxTemplates')).toEqual(templates)
})
