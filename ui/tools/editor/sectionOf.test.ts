/*
 * Tests that `sectionOf` leads a finding to the section that holds its field, and where it leads
 * when no section does.
 */
import { expect, test } from 'vitest'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { sectionOf } from './sectionOf.ts'

interface Made {
  name: string
  icon: string
  place: { x: number }
  powers: { range: number }[]
}

const range = { label: 'Range', field: 'range', control: 'number' } as const
/**
 * One section for each way in which a row can hold a field: a component that lists its `edits`, a
 * fold and an inner object, and a list. The empty last one can only be reached as the fallback.
 */
const SECTIONS: readonly { rows: FormRows<Made> }[] = [
  { rows: [{ component: () => null, edits: ['name'] }] },
  {
    rows: [
      { fold: 'More', rows: [{ label: 'Icon', field: 'icon', control: 'text' }] },
      { inner: 'place', rows: [{ label: 'X', field: 'x', control: 'number' }] },
    ],
  },
  {
    rows: [{ list: 'powers', label: 'Powers', itemLabel: 'Power', rows: [range], create: () => ({ range: 0 }) }],
  },
  { rows: [] },
]

// No row edits `place.y`, so it falls back like a missing field: 4 sections in steps give 4 - 1 =
// 3.
test.each([
  ['name', 0],
  ['icon', 1],
  ['place.x', 1],
  ['place.y', 3],
  ['powers[12].range', 2],
  ['powers', 2],
  [undefined, 3],
])('what is wrong with %s is mended in section %i', (field, section) => {
  const finding = { severity: 'error', message: 'Wrong', ...(field && { field }) } as const
  expect(sectionOf({ frame: 'steps', sections: SECTIONS }, finding)).toBe(section)
})

test('without a field, the section that mends the rest is meant, or the tab of the review', () => {
  const finding = { severity: 'error', message: 'Wrong' } as const
  expect(sectionOf({ frame: 'tabs', sections: SECTIONS }, finding)).toBe(4)
  // Inserted at index 2, ahead of the last section, so that 2 can't come from the fallback, which
  // would be 4.
  const sections = [...SECTIONS.slice(0, 2), { rows: [], mendsTheRest: true as const }, ...SECTIONS.slice(2)]
  expect(sectionOf({ frame: 'steps', sections }, finding)).toBe(2)
})
