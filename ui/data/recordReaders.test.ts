/*
 * Feeds incomplete and wrongly typed stored records to `readRecord` and checks the fields that
 * come back. In the table, a row names a type, the stored fields and the fields expected from
 * them; `toMatchObject` lets the result hold more than is listed.
 */
import { expect, test } from 'vitest'
import { nameOf } from '#ui/records/recordNames.ts'
import { readRecord } from './recordReaders.ts'

/**
 * The fallback of `readStamps`: 'yesterday' can't be parsed and `updated_date` is absent, so both
 * dates become the epoch.
 */
const STAMPS = { created_date: '1970-01-01T00:00:00.000Z', updated_date: '1970-01-01T00:00:00.000Z' }

test.each([
  [
    'Template',
    { name: 'Gloves', tags: 'hand', usageCount: '3', mine: 1 },
    { name: 'Gloves', tags: [], templateData: {}, usageCount: 3, ratings: [], isPublic: false, mine: 1 },
  ],
  [
    'DashboardLayout',
    { widgets: [null, { type: 'stats', config: 7 }] },
    { name: '', widgets: [{}, { id: 'stats-1' }] },
  ],
  [
    'SavedSearch',
    { filters: { sortBy: 'colour' } },
    { entityTypes: [], filters: { sortBy: 'relevance', creator: '' } },
  ],
  ['Version', { changes: { field: 'name' }, snapshot: null }, { versionNumber: 0, changes: [], snapshot: {} }],
] as const)('a %s that lacks half of its fields is one that its page can show', (type, stored, record) => {
  expect(readRecord(type, { id: 'a', created_date: 'yesterday', ...stored })).toMatchObject({ ...record, ...STAMPS })
})

test.each(['Salvage', 'Recipe'] as const)('an imported %s is listed by the name that it was given since', type => {
  const imported = { id: 'a', Name: 'Cog', DisplayName: 'Cog', name: 'Cog', displayName: 'Cog' }
  // Three of the four names still say 'Cog'; the changed `DisplayName` has to win over them.
  expect(nameOf(readRecord(type, { ...imported, DisplayName: 'Great Cog' }))).toBe('Great Cog')
  expect(readRecord(type, { id: 'a', name: 'Cog', displayName: 'Cog' })).toMatchObject({
    Name: 'Cog',
    DisplayName: 'Cog',
  })
})
