/*
 * Covers the naming and the content of copies without touching storage: nextCopyName is called
 * directly, and copyOf gets its list of stored records as an argument. The cases go from automatic
 * names, through an imported class whose text has to be written anew, to names that the user
 * types.
 */
import { expect, test } from 'vitest'
import { SAMPLE_STOCK_CLASS } from '#ui/defs/archetypes/archetypeSample.ts'
import { writeClassDef } from '#ui/defs/archetypes/classFile.ts'
import { buildClassFromReference } from '#ui/defs/archetypes/classFromReference.ts'
import { parseArchetypeDef } from '#ui/defs/archetypes/readArchetype.ts'
import { readClassFile } from '#ui/defs/archetypes/readClassFile.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { nextCopyName } from '#ui/records/nextCopyName.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { copyOf } from './duplicateRecord.ts'

// An existing copy suffix is dropped before counting, so Fire_Blast_Copy7 gives Fire_Blast_Copy1
// and not a Copy8 or a doubled suffix. The lowest free number wins, and names that differ only in
// case count as taken.
test.each<[name: string, taken: string[], copy: string]>([
  ['Fire_Blast', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast_Copy', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast_Copy7', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast', ['Fire_Blast_Copy1', 'Fire_Blast_Copy2'], 'Fire_Blast_Copy3'],
  ['Fire_Blast', ['fire_blast_copy1'], 'Fire_Blast_Copy2'],
])('a copy of %s beside %j', (name, taken, copy) => {
  expect(nextCopyName(name, taken)).toBe(copy)
})

// The first row shows which fields stay behind: the id, the stamps and the class text. A display
// name is written only where the record had that field, while shownName is there in each case.
// X-Ray needs an underscore in its internal name but keeps its hyphen on screen, and a display
// name like P4292860590 gives way to the internal name.
test.each<[record: object, copy: object, shownName: string]>([
  [
    {
      id: 'a',
      created_date: 'then',
      created_by: 'me',
      defFileContent: 'Power',
      name: 'Fire',
      displayName: 'Blaze',
      level: 2,
    },
    { name: 'Fire_Copy1', displayName: 'Blaze (Copy)', level: 2 },
    'Blaze (Copy)',
  ],
  [{ name: 'Fire' }, { name: 'Fire_Copy1' }, 'Fire (Copy)'],
  [{ name: 'X-Ray' }, { name: 'X_Ray_Copy1' }, 'X-Ray (Copy)'],
  [{ name: 'Reese', displayName: 'P4292860590' }, { name: 'Reese_Copy1', displayName: 'Reese (Copy)' }, 'Reese (Copy)'],
  [{ displayName: '' }, { name: 'Entity_Copy1', displayName: 'Entity (Copy)' }, 'Entity (Copy)'],
])('%j is copied', (record, copy, shownName) => {
  expect(copyOf('Powerset', record, [])).toEqual({ copy, shownName })
})

// Reads the copied text back with the class reader, so the check is on what a reader finds in it
// and not on its exact wording.
test('the copy of an imported class keeps its tables, under its own name', () => {
  const text = writeClassDef(buildClassFromReference(SAMPLE_STOCK_CLASS, {}, 'V_PC_Tinkerer'))
  const imported = { ...parseArchetypeDef(text), defFileContent: text, statOverrides: { attribBase: { ToHit: 2 } } }
  const { copy } = copyOf('Archetype', imported, [])
  const copied = readClassFile('', textOf(fieldsOf(copy).defFileContent))
  expect(copied?.header).toMatchObject({ Name: 'Class_Tinkerer_Copy1', DisplayName: 'P_Class_Tinkerer_Copy1_Name' })
  expect(copied?.attribTables).toEqual(SAMPLE_STOCK_CLASS.attribTables)
  // With a baseArchetypeId the same record yields a copy without class text, though the source
  // still has some.
  expect(copyOf('Archetype', { ...imported, baseArchetypeId: 'PC_Blaster' }, []).copy).not.toHaveProperty(
    'defFileContent',
  )
})

// Three outcomes of a typed name: it is free once cleaned, it collides with the stored set and
// gets a number, or nothing usable is left and "Copy" stands in.
test.each([
  ['Ember Blast!', 'Ember_Blast'],
  ['Fire', 'Fire_Copy1'],
  ['!', 'Copy'],
])('a copy that the user calls %s', (typed, name) => {
  // The help text equals the display name here, which is why the expected copy has the typed name
  // in both.
  const set = {
    ...newPowerset('Fire'),
    displayName: 'Fire',
    displayNameRaw: 'P1664484399',
    displayNameKey: 'P1664484399',
    displayHelp: 'Fire',
  }
  // The set is also in the stored list, so its own name counts as taken and "Fire" turns into
  // Fire_Copy1.
  expect(copyOf('Powerset', set, [set], typed).copy).toMatchObject({
    name,
    displayName: typed,
    displayNameRaw: typed,
    displayNameKey: '',
    displayHelp: typed,
  })
})
