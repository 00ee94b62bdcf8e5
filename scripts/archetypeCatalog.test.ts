import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { writeClassDef } from '#ui/defs/archetypes/classFile.ts'
import { CLASS_DEF_ATTRIBUTE_TABLES } from '#ui/records/archetypes/stockClass.ts'
import { buildCatalog, CATALOG_FILE, CLASS_FILES, CLASSES_FOLDER } from './archetypeCatalog.ts'
import { readDefinitions } from './definitionFiles.ts'

test('class files and catalog agree (else run: npm run archetype-catalog)', async () => {
  const catalog: unknown = JSON.parse(await readFile(CATALOG_FILE, 'utf8'))
  expect(catalog).toEqual(buildCatalog(await readDefinitions(CLASSES_FOLDER, CLASS_FILES)))
})

const { attribTables, modTables } = SAMPLE_STOCK_CLASS
const TABLES = { ...Object.fromEntries(CLASS_DEF_ATTRIBUTE_TABLES.map(table => [table, {}])), ...attribTables }
const WHOLE = { ...SAMPLE_STOCK_CLASS, attribTables: TABLES }

test.each<[change: object, fault: RegExp | undefined]>([
  [{}, undefined],
  [{ header: {} }, /PC_X\.def cannot join the catalog: its class has no Name\./],
  [{ attribTables }, /its class has no AttribMaxMaxTable table/],
  [{ modTables: [] }, /its class has no ModTable/],
  [{ modTables: [...modTables, { name: 'Short', values: [1, 2] }] }, /ModTable Short has 2 values instead of 50/],
  [
    { attribTables: { ...TABLES, StrengthMaxTable: { Heal: [4] } } },
    /StrengthMaxTable\.Heal has 1 values instead of 50/,
  ],
  [
    { attribTables: { ...TABLES, AttribMin: { Heal: [Number.NaN] } } },
    /AttribMin\.Heal holds something that is no number/,
  ],
])('a class that could not be cloned is refused: %j', (change, fault) => {
  const build = () => buildCatalog(new Map([['PC_X.def', Buffer.from(writeClassDef({ ...WHOLE, ...change }))]]))
  if (fault) expect(build).toThrow(fault)
  else expect(build()).toHaveLength(1)
})
