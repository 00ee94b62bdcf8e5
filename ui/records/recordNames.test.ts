/*
 * Checks which of several name fields `nameOf` picks.
 */
import { expect, test } from 'vitest'
import { nameOf } from './recordNames.ts'

// `P9100019` is a message key, so `Name` wins, but alone it is used.
test.each([
  [{ displayName: 'Gale', name: 'Gale_1' }, 'Gale'],
  [{ displayName: '', name: 'Gale_1' }, 'Gale_1'],
  [{ DisplayName: 'P9100019', Name: 'Rook_Gambit' }, 'Rook_Gambit'],
  [{ displayName: 'P_ENH_Gale_SetName', Name: 'Gale' }, 'Gale'],
  [{ DisplayName: 'P9100019' }, 'P9100019'],
  [{}, ''],
])('%o is called %s', (record, name) => expect(nameOf(record)).toBe(name))
