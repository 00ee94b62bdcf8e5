/*
 * Rebuilds the archetype catalog from the class files in the tree and compares it with the stored
 * one.
 */
import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { buildCatalog, CLASS_FILES } from '#ui/defs/archetypes/buildCatalog.ts'
import { CATALOG_FILE, CLASSES_FOLDER } from './archetypeCatalog.ts'
import { readDefinitions, textsOf } from './definitionFiles.ts'

test('class files and catalog agree (else run: npm run archetype-catalog)', async () => {
  const classes: unknown = JSON.parse(await readFile(CATALOG_FILE, 'utf8'))
  // The empty faults matter too: a single class file that can't be used fails the test.
  expect(buildCatalog(textsOf(await readDefinitions(CLASSES_FOLDER, CLASS_FILES)))).toEqual({ classes, faults: [] })
})
