/*
 * Follows versions from the save of a record to the stored history: their numbers, their lists of
 * changes, their packed snapshots and what remains when a save fails. Some tests call
 * `recordVersion` or `createVersion` directly, others go through `saveRecord`, which stores the
 * record as well. All work on a simulated storage that is emptied before each test, so numbering
 * starts at 1 again, and its capacity decides which writes are refused.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import { newAttribMod } from '#ui/records/attribMod.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { queryCache } from './queryCache.ts'
import { versionRepository } from './repositories.ts'
import { saveRecord } from './saveRecord.ts'
import { snapshotOf } from './snapshots.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage, textThatTakes } from './testStorage.ts'
import { changesWithValues, createVersion, recordVersion } from './versions.ts'

let storage = openTestStorage()
/**
 * Files a version of powerset 'a' without storing such a powerset: `recordVersion` takes its
 * content from the snapshot and looks up only earlier versions.
 */
const file = (snapshot: object, more = {}) =>
  recordVersion({ entityType: 'Powerset', entityId: 'a', snapshot, ...more })

/**
 * The check finds nothing, so saves with these rules fail only for want of room.
 */
const rules = { entityType: 'Powerset', check: () => [] } as const

beforeEach(() => {
  storage = openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test('versions are numbered, and tell what changed since the one before', async () => {
  const first = await file({ name: 'Fire', level: 1, old: true }, { action: 'create' })
  expect(first).toMatchObject({
    entityName: 'Fire',
    versionNumber: 1,
    changes: [],
    changeDescription: 'Initial version',
    changedBy: '',
    changedByName: 'Local User',
    isCurrentVersion: true,
  })

  // None of these three may appear among the changes: two are on the `RETOLD` list, and the id is
  // no edit. The field `old`, which the second snapshot lacks, isn't listed either, because
  // `changedFields` goes through the fields of the new snapshot only.
  const retold = { defFileContent: 'Power', versionNote: 'Hotter', id: 'a' }
  const second = await file({ name: 'Fire', level: 2, displayName: 'Blaze', ...retold })
  expect(second).toMatchObject({ entityName: 'Blaze', versionNumber: 2, changeDescription: 'Updated' })
  expect(second.changes).toEqual([{ field: 'level' }, { field: 'displayName' }])
  // Values are JSON texts, hence the inner quotes. `displayName` has no `oldValue` because the
  // first snapshot lacks that field.
  expect(changesWithValues(first, second)).toEqual([
    { field: 'level', oldValue: '1', newValue: '2' },
    { field: 'displayName', newValue: '"Blaze"' },
  ])
  // Read again from the store, because `first` is the version as it was when filed.
  expect((await versionRepository.get(first.id))?.isCurrentVersion).toBe(false)
  expect((await versionRepository.findLatest('Powerset', 'a'))?.id).toBe(second.id)
})

test('versions of an older program, with their record in the clear or in base64, are compared and read', async () => {
  const store = storageManager.localProvider
  const { id } = store.create('Powerset', newPowerset('Ember'))
  const old = { entityType: 'Powerset', entityId: id, changeDescription: '', changedBy: '', changedByName: '' }
  // Goes to the store directly, because `recordVersion` would pack the snapshot in today's form.
  const first = store.create('Version', {
    ...old,
    entityName: 'Fire',
    versionNumber: 1,
    snapshot: 'q1bKS8xNVbJScsssSlXSUcpJLUvNUbIyqgUA',
    changes: [],
    isCurrentVersion: false,
  })
  const second = store.create('Version', {
    ...old,
    entityName: 'Ice',
    versionNumber: 2,
    snapshot: { name: 'Ice', level: 2 },
    changes: [{ field: 'name', oldValue: '"Fire"', newValue: '"Ice"' }],
    isCurrentVersion: true,
  })
  // These changes came with their values, and stored values take precedence over those from the
  // snapshots. The third version below lists names only, so its values are looked up in both
  // snapshots.
  expect(changesWithValues(first, second)).toEqual(second.changes)
  const third = await recordVersion({ entityType: 'Powerset', entityId: id, snapshot: snapshotOf(first) ?? {} })
  expect(third).toMatchObject({ versionNumber: 3, changes: [{ field: 'name' }] })
  expect(changesWithValues(second, third)).toEqual([{ field: 'name', oldValue: '"Ice"', newValue: '"Fire"' }])
})

test('a version whose text is damaged keeps nobody from saving', async () => {
  const first = await file({ name: 'Fire' })
  await versionRepository.update(first.id, { snapshot: 'no such text' })
  // The name did change, but without a readable snapshot there is nothing to compare with, so the
  // list is empty. The number still counts on, because it is kept outside the snapshot.
  expect(await file({ name: 'Ice' })).toMatchObject({ versionNumber: 2, changes: [] })
})

/** A made-up powerset of forty powers with ten modifiers each. */
const makeLargeSet = (set: number) => ({
  ...newPowerset(`Set_${set}`),
  powers: Array.from({ length: 40 }, (_, power) => ({
    ...newPower(`Power_${set}_${power}`),
    displayHelp: `Strikes for the ${set * 40 + power}th time, and burns whoever stands within ${power} feet.`,
    displayVictimHit: `You are struck by the sample power ${power} of the made-up set ${set}, and it hurts.`,
    attribMods: Array.from({ length: 10 }, (_unused, mod) =>
      newAttribMod({
        Name: `Effect_${mod}`,
        Table: ['Ranged_Damage', 'Melee_Stun', 'Ranged_Slow'][(set + mod) % 3] ?? '',
        Aspect: 'kAbs',
        Attrib: ['kFire', 'kCold', 'kStunned', 'kSpeedRunning'][(power + mod) % 4] ?? '',
        Target: 'kTarget',
        Scale: Number(Math.abs(Math.sin(set * 400 + power * 10 + mod)).toFixed(4)),
        Type: 'kMagnitude',
        Duration: power + mod / 10,
        Magnitude: mod,
        Delay: 0,
        Chance: 1,
        Requires: 'enttype target> critter eq',
      }),
    ),
  })),
})

test('a hundred large powersets fit, each edited, and none of their versions has to go', async () => {
  const size = JSON.stringify(makeLargeSet(1)).length
  // Guards the sample itself: if it shrank, the test would pass without proving anything about
  // large sets.
  expect(size).toBeGreaterThan(160_000)
  // A tenth of the default capacity for a tenth of the hundred sets. Ten records and twenty full
  // snapshots of over 160,000 characters each make more than 4,800,000 characters of JSON, so they
  // fit into 520,000 only if packed to about a ninth.
  storage = openTestStorage(5_200_000 / 10)
  for (let set = 0; set < 10; set++) {
    const { id } = await saveRecord(rules, makeLargeSet(set), null)
    await saveRecord(rules, { ...makeLargeSet(set), displayName: 'Edited' }, id)
  }
  // Two versions for each of the ten sets. A lower number would mean that some were deleted to
  // make room.
  expect(await versionRepository.list()).toHaveLength(20)
})

test('an archetype keeps no class file that its stock class can make again, neither does its version', async () => {
  const store = storageManager.localProvider
  const keptAfterSave = async (baseArchetypeId: string) => {
    const stored = store.create('Archetype', { ...newArchetype('Mage'), baseArchetypeId, defFileContent: 'Class' })
    // The form comes without the class text, while the stored record has it. The second case below
    // therefore also shows that a save keeps a stored field that the form doesn't mention.
    const { defFileContent: _, ...form } = stored
    await saveRecord({ entityType: 'Archetype', check: () => [] }, form, stored.id)
    const version = await versionRepository.findLatest('Archetype', stored.id)
    return [store.get('Archetype', stored.id), version && snapshotOf(version)].map(
      record => fieldsOf(record).defFileContent,
    )
  }
  expect(await keptAfterSave('PC_Blaster')).toEqual([undefined, undefined])
  expect(await keptAfterSave('')).toEqual(['Class', 'Class'])
})

test('a template version compares generated texts too', async () => {
  const first = await file({ name: 'Fire' })
  const user = { email: 'smith@forge.example', full_name: 'Smith' }
  const record = { id: 'a', name: 'Fire', defFileContent: 'Power' }
  // `createVersion` leaves out only the stamped fields, so `defFileContent` is listed here, unlike
  // in `recordVersion`. The previous version is the one passed in and isn't looked up.
  expect(await createVersion('Powerset', 'a', record, first, 'By hand', user)).toMatchObject({
    versionNumber: 2,
    changes: [{ field: 'defFileContent' }],
    changeDescription: 'By hand',
    changedBy: 'smith@forge.example',
    changedByName: 'Smith',
  })
})

test('a version that the storage refuses leaves the one before as current', async () => {
  openTestStorage(800)
  await file({ name: 'Fire' })
  // The long name is also stored as `entityName`, outside the packed snapshot, so packing can't
  // save it. Creating the new version and unmarking the old one happen in one atomic step, which
  // fails as a whole.
  await expect(file({ name: 'x'.repeat(600) })).rejects.toThrow('Storage is full.')
  expect(await versionRepository.findLatest('Powerset', 'a')).toMatchObject({ versionNumber: 1 })
})

test('a save stores the record and its version', async () => {
  const created = await saveRecord(rules, newPowerset('Fire'), null)
  await saveRecord(rules, { ...created, name: 'Ice' }, created.id, { summary: 'Cooler' })
  expect(await storageManager.list('Powerset')).toMatchObject([{ id: created.id, name: 'Ice' }])
  // The save also updates the query cache, so a page that shows this record gets the new name from
  // there.
  expect(queryCache.getQueryData(['powerset', created.id])).toMatchObject({ name: 'Ice' })
  expect(await versionRepository.findLatest('Powerset', created.id)).toMatchObject({
    versionNumber: 2,
    changeDescription: 'Cooler',
    changes: [{ field: 'name' }],
  })
})

test('the first edit of a record that came without a version can be taken back', async () => {
  const imported = await storageManager.create('Powerset', newPowerset('Fire'))
  // Created through the storage manager, the record has no version yet. The first save therefore
  // files two, the state before it and the new one, and the second save files one: three versions
  // from two saves.
  for (const name of ['Ice', 'Snow']) await saveRecord(rules, { ...imported, name }, imported.id)
  const [first, ...later] = (await versionRepository.listOf('Powerset', imported.id)).toReversed()
  expect(first).toMatchObject({ versionNumber: 1, entityName: 'Fire', changeDescription: 'Initial version' })
  expect(later).toMatchObject([{ versionNumber: 2, changes: [{ field: 'name' }] }, { versionNumber: 3 }])
  expect(first && snapshotOf(first)).toMatchObject({ name: 'Fire' })
})

test('a save whose version does not fit stores neither', async () => {
  storage = openTestStorage(9000)
  const { id } = await saveRecord(rules, newPowerset('Fire'), null)
  const before = storage.used
  // Random letters don't pack any smaller, so one copy takes 5,000 of the 9,000 characters. The
  // record and its snapshot each need one, which is too much together.
  await expect(saveRecord(rules, newPowerset(textThatTakes(5000)), id)).rejects.toThrow('Storage is full.')
  expect(storage.used).toBe(before)
  expect(await storageManager.get('Powerset', id)).toMatchObject({ name: 'Fire' })
})

test('a save with an error stores nothing and says the first one', async () => {
  // The warning stands first on purpose: the message must come from the first error, not from the
  // first finding.
  const check = () => [
    { severity: 'warning', message: 'No icon.' } as const,
    { severity: 'error', message: 'Name it.' } as const,
  ]
  await expect(saveRecord({ ...rules, check }, newPowerset(), null)).rejects.toThrow('Name it.')
  expect(storage.used).toBe(0)
})
