/*
 * Pins down how free text becomes the name of a file, a folder, an archive and the export root.
 * The same input goes through several cleaners side by side, because they differ in how they treat
 * blanks, underscores and names with nothing left.
 */
import { expect, test } from 'vitest'
import { openTestStorage } from '#ui/data/testStorage.ts'
import {
  buildZipNameStem,
  resolveCreationFolderName,
  sanitizeExportFileName,
  sanitizeExportName,
  sanitizeExportZipStem,
} from './exportNames.ts'
import { getExportRootName, setExportRootName } from './exportRoot.ts'

test.each([
  // name, of a file, of a creation's folder, of an archive
  ['  My  Set: "One" ', 'My Set_ _One_', 'My_Set_One', 'My_Set___One_'],
  ['a/b\\c', 'a_b_c', 'a_b_c', 'a_b_c'],
  ['a\tb\nc\u0000', 'a_b_c_', 'a_b_c', 'a_b_c_'],
  ['_Ünder__Score_ ✓', '_Ünder__Score_ ✓', 'Ünder_Score_✓', '_Ünder__Score__✓'],
  ['St. Martial v1.2', 'St. Martial v1.2', 'St._Martial_v1.2', 'St._Martial_v1.2'],
  ['Glove Jr. ', 'Glove Jr', 'Glove_Jr', 'Glove_Jr'],
  ['  ', 'Export', 'Export', 'tessmark_export'],
  ['.', 'Export', 'Export', 'tessmark_export'],
  [' .. ', 'Export', 'Export', 'tessmark_export'],
  ['Aux', 'Aux_', 'Aux_', 'Aux_'],
  ['com1. Power', 'com1_. Power', 'com1_._Power', 'com1_._Power'],
  ['Conan', 'Conan', 'Conan', 'Conan'],
  ['_.._', '_.._', 'Export', '_.._'],
  [undefined, 'Export', 'Export', 'tessmark_export'],
])('%j is cleaned for each use', (name, file, folder, archive) => {
  // In the first case the colon and the quotes become underscores. The folder name then merges `_
  // _` into one and drops the last, while the archive name only swaps blanks, which leaves three
  // in a row.
  expect([sanitizeExportFileName(name), sanitizeExportName(name), sanitizeExportZipStem(name)]).toEqual([
    file,
    folder,
    archive,
  ])
})

// The folder prefers `displayName` and the archive prefers `name`. A `displayName` of two dots is
// still chosen over `x`, is cleaned to nothing, and so gives the fallback.
test.each([
  [
    'TemporaryPower',
    { name: 'EMP_Glove', displayName: 'EMP Glove Mk.2' },
    'EMP_Glove_Mk.2',
    'temporarypower_emp_glove',
  ],
  ['SalvageCrafting', { Name: 'Iron' }, 'Iron', 'salvagecrafting_export'],
  ['Powerset', { name: '', displayName: null }, 'Powerset_Creation', 'powerset_export'],
  ['Some key', { name: 'x', displayName: '..' }, 'Some key_Creation', 'some_key_x'],
])('%s %j names its folder and its archive', (key, record, folder, stem) => {
  expect([resolveCreationFolderName(key, record), buildZipNameStem(key, record)]).toEqual([folder, stem])
})

test.each([
  ['My: server?', 'My_ server_'],
  [' a   b ', 'a b'],
  ['   ', 'exports'],
  ['..', 'exports'],
])('the export root %j is kept as %j', (typed, kept) => {
  // Each case needs fresh storage, as it first expects the default root and then changes it.
  openTestStorage()
  expect(getExportRootName()).toBe('exports')
  expect(setExportRootName(typed)).toBe(kept)
  expect(getExportRootName()).toBe(kept)
})
