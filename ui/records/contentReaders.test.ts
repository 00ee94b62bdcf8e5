/*
 * Gives older or damaged records to the reader of their kind and compares only the listed fields.
 * Other fields may differ, but lists must match in length, so the null modifier and the power
 * 'gone' must be dropped.
 */
import { expect, test } from 'vitest'
import { CONTENT_READERS } from './contentReaders.ts'

// In the Salvage row with imported text, 'S_Ore' equals the reading's `displayName` while its
// `DisplayName` is empty, so the name is emptied. In the Recipe row after it, 'Ore' differs and
// stays.
test.each([
  [
    'Inspiration',
    { name: 'Luck', effectType: 'defense', attribMods: [null, { attrib: 'kHeal' }], later: 1 },
    { effectTypes: ['defense'], attribMods: [{ attrib: 'kHeal', scale: 1 }], later: 1 },
  ],
  [
    'Powerset',
    { name: 'Fire', powers: [{ name: 'Flares', accuracy: '1.2' }, 'gone'], pets: null },
    { powers: [{ name: 'Flares', accuracy: 1.2, attribMods: [] }], showInSlideshow: false },
  ],
  ['TemporaryPower', { name: 7, level: 'x' }, { name: '7', level: 1, charges: 1 }],
  ['Salvage', { name: 'S_Ore', displayName: 'Ore' }, { Name: 'S_Ore', DisplayName: 'Ore' }],
  ['Recipe', { Name: 'R_Ore', DisplayName: '', displayName: 'Ore' }, { DisplayName: '' }],
  [
    'Salvage',
    { DisplayName: 'S_Ore', importedText: { text: '', reading: { DisplayName: '', displayName: 'S_Ore' } } },
    { DisplayName: '' },
  ],
  ['Recipe', { DisplayName: 'Ore', importedText: { text: '', reading: { displayName: '' } } }, { DisplayName: 'Ore' }],
  ['NPC', { spawnLocation: { x: 4 } }, { spawnLocation: { x: 4, y: 0, z: 0 } }],
] as const)(
  'a stored %s that lacks fields, or holds them in another form, is one that its pages can show',
  (kind, stored, read) => {
    expect(CONTENT_READERS[kind](stored)).toMatchObject(read)
  },
)
