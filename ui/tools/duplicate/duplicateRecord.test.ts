import { expect, test } from 'vitest'
import { copyOf } from './duplicateRecord.ts'
import { nextCopyName } from '#ui/records/nextCopyName.ts'

test.each<[name: string, taken: string[], copy: string]>([
  ['Fire_Blast', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast_Copy', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast_Copy7', [], 'Fire_Blast_Copy1'],
  ['Fire_Blast', ['Fire_Blast_Copy1', 'Fire_Blast_Copy2'], 'Fire_Blast_Copy3'],
  ['Fire_Blast', ['fire_blast_copy1'], 'Fire_Blast_Copy1'],
])('a copy of %s beside %j', (name, taken, copy) => {
  expect(nextCopyName(name, taken)).toBe(copy)
})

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
  [{ displayName: '' }, { name: 'Entity_Copy1', displayName: 'Entity (Copy)' }, 'Entity (Copy)'],
])('%j is copied', (record, copy, shownName) => {
  expect(copyOf('Powerset', record, [])).toEqual({ copy, shownName })
})
