/*
 * Checks how stored log entries and record dates are merged, labelled, sorted and cut.
 */
import { expect, test } from 'vitest'
import { newestActivities } from './activities.ts'

/**
 * Without a third argument both dates are equal, which makes the record count as created and not
 * as updated.
 */
const made = (displayName: string, created: string, updated = created) => ({
  id: displayName,
  displayName,
  created_date: created,
  updated_date: updated,
})

test('records tell when they were made or last changed, beside the notes of a project', () => {
  const content = { powersets: [made('Fire', '2026-01-01', '2026-01-05')], salvage: [made('Ore', '2026-01-03')] }
  const notes = [{ id: 'note', timestamp: '2026-01-04', changeType: 'deleted', entityName: 'Guard' }]
  const told = (count: number) =>
    newestActivities(notes, content, count).map(({ entityName, changeType }) => `${entityName} ${changeType}`)
  // The order follows the dates: 5, 4 and 3 January.
  expect(told(50)).toEqual(['Fire updated', 'Guard deleted', 'Ore created'])
  expect(told(1)).toEqual(['Fire updated'])
})
