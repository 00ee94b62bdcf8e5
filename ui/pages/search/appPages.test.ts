/*
 * Pins down which pages a text finds and in which order, from exact names down to scattered words.
 */
import { expect, test } from 'vitest'
import { searchAppPages } from './appPages.ts'

test.each([
  ['a name, in any case and with blanks around it', ' SETTINGS ', ['Settings']],
  [
    'the start of names, in the order of their names',
    'server',
    ['Server Content Studio', 'Server Deploy', 'Server Diagnostics', 'Server Portal', 'Server Setup'],
  ],
  ['a start before a word further on', 'suite', ['Suite Wizard', 'Creation Suite Hub', 'Server Suite']],
  ['a keyword', 'cityvault', ['Server Portal', 'Server Suite', 'Tool Integrations']],
  ['words that stand apart come last', 'power editor', ['Inherent Power Editor', 'Powerset Editor']],
  ['nothing that any page knows', 'fire', []],
  ['the name of a page that is not there', 'game statistics', []],
  ['a blank text', '  ', []],
])('pages are found by %s', (_, text, names) => {
  // Compares only as many hits as are expected. For an empty list the length 0 becomes undefined,
  // which keeps every hit; slicing to 0 would let the case pass whatever was found.
  expect(
    searchAppPages(text)
      .map(hit => hit.displayName)
      .slice(0, names.length || undefined),
  ).toEqual(names)
})
