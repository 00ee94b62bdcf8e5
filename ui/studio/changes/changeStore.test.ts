/*
 * Runs saving, listing and deleting against a test profile whose files map the tests also fill and
 * inspect directly. The cases cover the four save statuses, what a later save keeps from the
 * stored record, files that can't be read or don't belong, and animations renamed after a save.
 */
import { expect, test } from 'vitest'
import { storageManager } from '#ui/data/storageManager.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { fileVersion } from '#ui/data/versions.ts'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { openTestProfile } from '../testStudio.ts'
import { changeFileNameFor } from './changeRecord.ts'
import { deleteChange, listChanges, saveChange } from './changeStore.ts'
import { summarizeChanges } from './changeWords.ts'

/**
 * The game's range is 4, so the range a test saves decides whether there is a difference.
 */
const AIM = { entityType: 'power', canonicalRef: 'A.B.Aim', canonical: { range: 4 } }
/**
 * Written out rather than built with changeFileNameFor, so the tests also pin the naming: two
 * underscores between type and reference, with the dots kept.
 */
const FILE = 'changes/power__A.B.Aim.json'

test('a change is made, kept up to date, and forgotten once nothing differs', async () => {
  const profile = openTestProfile()
  const save = (range: unknown, more = {}) => saveChange(profile, { ...AIM, override: { range }, ...more })

  // The text `4` means the same as the number 4, so the diff is empty and no file is written.
  expect(await save('4')).toMatchObject({ status: 'unchanged' })
  expect(profile.files.size).toBe(0)
  // Type and reference are trimmed before the id and file name are made, so the later saves find
  // this record. `Aim` is what follows the last dot of the reference.
  const first = await save(5, { note: 'Too short', entityType: ' power ', canonicalRef: ' A.B.Aim ' })
  expect(first).toMatchObject({ status: 'created', record: { id: 'power:A.B.Aim', displayName: 'Aim' } })
  // The difference reads 4 to 6, not 5 to 6, because a save compares with the game's value and not
  // with the save before. The note is left out here and therefore kept.
  const second = await save(6)
  expect(second).toMatchObject({
    status: 'updated',
    record: { createdAt: first.record?.createdAt, note: 'Too short', diff: [{ before: 4, after: 6 }] },
  })
  // An empty note is a value of its own and replaces the stored one.
  expect((await save(6, { note: '' })).record?.note).toBe('')
  expect(await listChanges(profile)).toHaveLength(1)
  expect(await save(4)).toMatchObject({ status: 'reverted' })
  expect(profile.files.size).toBe(0)
})

test('a record that cannot be read can be deleted and replaced', async () => {
  // JSON that breaks off halfway. The list skips such a file, but deleting still counts it as
  // there.
  const profile = openTestProfile(new Map([[FILE, '{ "half": ']]))
  expect(await listChanges(profile)).toEqual([])
  expect(await deleteChange(profile, 'power', 'A.B.Aim')).toBe(true)
  expect(await deleteChange(profile, 'power', 'A.B.Aim')).toBe(false)
  profile.files.set(FILE, '{ "half": ')
  // The status is `created` because an unreadable file counts as missing. The empty override still
  // differs, as it lacks the range.
  expect(await saveChange(profile, { ...AIM, override: {} })).toMatchObject({ status: 'created' })
})

test('a list holds what can be read, in the order of the references', async () => {
  // Leaves out id, note, version and times, which have to be filled in on reading.
  const record = (entityType: string, canonicalRef: string, diff: unknown) =>
    [changeFileNameFor(entityType, canonicalRef), JSON.stringify({ entityType, canonicalRef, diff })] as const
  // Two of the four files drop out: `archetype` can't be overridden, and `notes.txt` is no JSON
  // file. The other two are given in reverse of the expected order.
  const changes = await listChanges(
    openTestProfile(
      new Map(
        [
          record('powerset', 'b.Set', [null]),
          record('archetype', 'A', []),
          record('power', 'A.B C.D', 'none'),
          ['notes.txt', 'mine'],
        ].map(([name, text]) => [`changes/${name}`, text]),
      ),
    ),
  )
  // A diff that is no list becomes an empty one, while a null inside a list becomes a `changed`
  // entry without a path.
  expect(changes).toMatchObject([
    { id: 'power:A.B C.D', schemaVersion: 1, diff: [], note: '' },
    { canonicalRef: 'b.Set', diff: [{ kind: 'changed', path: '' }] },
  ])
  expect(summarizeChanges(changes)).toEqual({
    total: 2,
    byType: { power: 1, powerset: 1 },
    totalFieldsChanged: 1,
    latestUpdatedAt: undefined,
  })
})

test('only powers and powersets can be changed', async () => {
  const profile = openTestProfile()
  await expect(saveChange(profile, { ...AIM, entityType: 'archetype' })).rejects.toThrow(
    'entityType must be one of: power, powerset',
  )
  // A blank reference is trimmed first, so it counts as missing.
  await expect(saveChange(profile, { ...AIM, canonicalRef: ' ' })).rejects.toThrow('canonicalRef is required.')
})

test('an override goes on showing an animation that has another name since', async () => {
  openTestStorage()
  const store = storageManager.localProvider
  const flare = { ...newAnimation('Flare'), id: 'flare' }
  store.create('Animation', { ...flare, name: 'Glow' })
  // Files a version under the old name, while the store has the same id as `Glow`.
  fileVersion({ entityType: 'Animation', entityId: 'flare', snapshot: flare }, {})
  const profile = openTestProfile()
  const pathTo = (name: string) => `menu\\Powers\\AnimFX\\${name}.pfx`
  // The range equals the game's, which leaves visualFX as the one difference.
  await saveChange(profile, { ...AIM, override: { range: 4, visualFX: pathTo('Flare') } })
  expect(await listChanges(profile)).toMatchObject([
    { override: { visualFX: pathTo('Glow') }, diff: [{ path: 'visualFX', after: pathTo('Glow') }] },
  ])
})
