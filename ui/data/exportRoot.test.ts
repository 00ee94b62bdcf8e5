/*
 * Checks that a typed folder name is cleaned before it is stored and read back, and that a blank
 * one becomes `exports`.
 */
import { expect, test } from 'vitest'
import { getExportRootName, setExportRootName } from './exportRoot.ts'
import { openTestStorage } from './testStorage.ts'

test.each([
  ['My: server?', 'My_ server_'],
  [' a   b ', 'a b'],
  ['a\tb\u0000', 'a_b_'],
  ['Übung ✓', 'Übung ✓'],
  ['   ', 'exports'],
])('the export root %j is kept as %j', (typed, kept) => {
  openTestStorage()
  expect(getExportRootName()).toBe('exports')
  expect(setExportRootName(typed)).toBe(kept)
  expect(getExportRootName()).toBe(kept)
})
