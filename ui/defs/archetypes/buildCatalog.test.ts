/*
 * Checks how class files become a catalog: changed copies of one sample class are written with
 * `writeClassDef` and read back with `buildCatalog`, so the writer and the reader must agree for
 * these tests to pass.
 */
import { expect, test } from 'vitest'
import { CLASS_DEF_ATTRIBUTE_TABLES } from '#ui/records/archetypes/stockClass.ts'
import { SAMPLE_STOCK_CLASS } from './archetypeSample.ts'
import { buildCatalog } from './buildCatalog.ts'
import { writeClassDef } from './classFile.ts'

const { attribTables, modTables } = SAMPLE_STOCK_CLASS
/**
 * The sample alone lacks some tables that a catalog requires. An empty one is enough, since a
 * table without rows has nothing else to check.
 */
const TABLES = { ...Object.fromEntries(CLASS_DEF_ATTRIBUTE_TABLES.map(table => [table, {}])), ...attribTables }
const WHOLE = { ...SAMPLE_STOCK_CLASS, attribTables: TABLES }

// Each row breaks one thing, because only the first fault of a class is reported.
test.each<[change: object, fault: string]>([
  [{ header: {} }, 'its class has no Name'],
  [{ attribTables }, 'its class has no AttribMaxMaxTable table'],
  [{ modTables: [] }, 'its class has no ModTable'],
  [{ modTables: [...modTables, { name: 'Short', values: [1, 2] }] }, 'ModTable Short has 2 values instead of 50'],
  [
    { attribTables: { ...TABLES, StrengthMaxTable: { Heal: [4] } } },
    'StrengthMaxTable.Heal has 1 values instead of 50',
  ],
  [
    { attribTables: { ...TABLES, AttribMin: { Heal: [Number.NaN] } } },
    'AttribMin.Heal holds something that is no number',
  ],
])('a class that could not be cloned is left out and named: %j', (change, fault) => {
  expect(buildCatalog([['PC_X.def', writeClassDef({ ...WHOLE, ...change })]])).toEqual({
    classes: [],
    faults: [`PC_X.def can't be used: ${fault}.`],
  })
})

test('a class has the id that records know, however its file is spelled', () => {
  const text = writeClassDef(WHOLE)
  // The first two files both give `V_PC_Tinkerer`, and the first is kept. The third has no `V_`,
  // so the same text becomes a hero class.
  const files = [
    ['v_pc_tinker.def', text.replace(/^\tName/m, '\tname')],
    ['V_PC_Tinkerer_old.def', text],
    ['pc_tinkerer.def', text],
  ] as const
  expect(buildCatalog(files).classes).toMatchObject([
    { id: 'V_PC_Tinkerer', displayName: 'Tinkerer', faction: 'Villain', header: { Name: 'Class_Tinkerer' } },
    { id: 'PC_Tinkerer', faction: 'Hero' },
  ])
})
