/*
 * Checks how the stock classes are listed and found, and that an archetype based on one writes the
 * same class file except for its names and its changed numbers. The second test runs the catalog,
 * the archetype record and the file writers together.
 */
import { beforeAll, expect, test } from 'vitest'
import { serializeArchetypeClassDef } from '#ui/defs/archetypes/archetypeFiles.ts'
import { writeClassDef } from '#ui/defs/archetypes/classFile.ts'
import { formatAttribTableRow } from '#ui/defs/archetypes/classLines.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import {
  findArchetypeByDisplayName,
  getArchetypeById,
  listArchetypes,
  listHeroArchetypes,
  listVillainArchetypes,
  loadArchetypeCatalog,
} from './archetypeCatalog.ts'

// `listArchetypes` throws until the catalog is loaded, and the other lookups go through it.
beforeAll(loadArchetypeCatalog)

test('every class is a hero or a villain, and is found by its exact id or its plain name', () => {
  // Holds only if heroes come first and no class has a third faction.
  expect([...listHeroArchetypes(), ...listVillainArchetypes()]).toEqual(listArchetypes())
  expect(getArchetypeById('pc_blaster')).toBeUndefined()
  expect(findArchetypeByDisplayName('BLASTER')).toBe(getArchetypeById('PC_Blaster'))
})

test('a clone with two numbers changed differs from its stock class in just that, and in what names it', () => {
  const stock = getArchetypeById('PC_Blaster')
  if (!stock) throw new Error('The catalog has no PC_Blaster.')
  const hitPoints = stock.attribTables.AttribMaxTable?.HitPoints ?? []
  // `with` copies the row, so the stock class keeps its own. Index 26 is the 27th value; on a
  // shorter row the call throws a `RangeError`.
  const clone = {
    ...newArchetype('Marksman'),
    baseArchetypeId: stock.id,
    statOverrides: { attribBase: { ToHit: 0.8 }, attribMaxTable: { HitPoints: hitPoints.with(26, 999.5) } },
  }

  const before = writeClassDef(stock).split('\n')
  const after = serializeArchetypeClassDef(clone, getArchetypeById).content.split('\n')
  // Lines are compared by index below, so an added or lost line would shift all that follow.
  expect(after).toHaveLength(before.length)
  expect(after.filter((line, index) => line !== before[index])).toEqual([
    '\tName\t"Class_Marksman"',
    '\tDisplayName\t"P_Class_Marksman_Name"',
    '\tDisplayShortHelp\t"P_Class_Marksman_ShortHelp"',
    '\tDisplayHelp\t"P_Class_Marksman_Help"',
    '\tIcon\t"archetypeicon_Marksman.tga"',
    expect.stringMatching(/^\t\tToHit +0\.8000$/),
    formatAttribTableRow('HitPoints', hitPoints.with(26, 999.5)),
  ])
})
