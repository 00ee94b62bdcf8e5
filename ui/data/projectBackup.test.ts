/*
 * Exports and imports projects in a test storage, and checks the records, versions and drafts that
 * are left. Files come from `exportFullProject` or, where their content must be odd, from
 * `backup`. `storage` is opened anew for each test, and clearing it between export and import
 * plays the part of another computer. Since newer work is told by dates, several tests fake the
 * clock, and set it back at their end.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { EntityType, OpenRecord } from '#ui/records/entityRecord.ts'
import { newIncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { findLatestDraft } from './drafts.ts'
import { isEntityType } from './entityTables.ts'
import { ensureDefaultSlots, saveIncarnateSlot } from './incarnateStore.ts'
import { exportFullProject, importProject } from './projectBackup.ts'
import { versionRepository } from './repositories.ts'
import { saveRecord } from './saveRecord.ts'
import { getDiagnosticsSession } from './sessionDiagnostics.ts'
import { packSnapshot, snapshotOf } from './snapshots.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage } from './testStorage.ts'
import { recordVersion } from './versions.ts'

const store = storageManager.localProvider
const backup = (data: unknown) => JSON.stringify({ version: '2.0', data })
/**
 * True takes the file's state even for records that are newer here; false would keep those, and
 * undefined would import nothing.
 */
const goBack = async () => true
const importText = (text: string) => importProject(new Blob([text]), goBack)
const idsOf = (type: EntityType) => store.list(type).map(({ id }) => id)

let storage = openTestStorage()

beforeEach(() => {
  storage = openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

/** A record of every type that is kept. Drafts and the settings of this machine are no part of a backup. */
const RECORDS: Readonly<Record<EntityType, OpenRecord | null>> = {
  Powerset: { name: 'Fire', powers: [{ name: 'Flares' }] },
  Archetype: { name: 'Mage' },
  InherentPower: { name: 'Fury' },
  TemporaryPower: { name: 'Glove' },
  Inspiration: { name: 'Luck' },
  NPC: { name: 'Smith' },
  Animation: { name: 'Boom' },
  AnimationPreset: { name: 'Fast' },
  PFXCollection: { scope: 'powerset', entries: [] },
  Salvage: { name: 'Ore' },
  Recipe: { name: 'Sword' },
  EnhancementSet: { name: 'Might' },
  IncarnateSlot: { name: 'Alpha' },
  IncarnatePower: { displayName: 'Boost' },
  Template: { name: 'Gloves', templateData: {} },
  VersionBranch: { branchName: 'Later' },
  DashboardLayout: { name: 'Mine' },
  SavedSearch: { text: 'fire' },
  EntityChangeLog: null,
  ModPackage: null,
  ModPackageInstaller: null,
  Version: {
    entityType: 'Powerset',
    entityId: 'my-Powerset',
    versionNumber: 1,
    snapshot: packSnapshot({ name: 'Fire' }),
    isCurrentVersion: true,
  },
  Draft: null,
  Settings: null,
  User: null,
}

test('an export comes back whole, of every type, and twice makes no difference', async () => {
  const types = Object.keys(RECORDS)
    .filter(isEntityType)
    .filter(type => RECORDS[type])
  for (const type of types) store.create<EntityType>(type, { id: `my-${type}`, ...RECORDS[type] })
  const file = await exportFullProject()
  const count = types.length
  expect(getDiagnosticsSession().export).toMatchObject({ lastStatus: 'success', lastEntityCount: count })

  const before = types.map(type => store.list(type))
  expect(before.map(records => records.length)).toEqual(types.map(() => 1))
  storage.clear()
  await importProject(file, goBack)
  // The dates now equal those in the file and the version here can be read, so the second import
  // files no further state.
  await importProject(file, goBack)
  expect(types.map(type => store.list(type))).toEqual(before)
})

test('a backup holds everything in plain form, a record to a line; it comes back packed, with one current version', async () => {
  const help = 'burns '.repeat(1000)
  store.create('Powerset', { ...newPowerset(), id: 'a', displayHelp: help })
  const { id } = await recordVersion({ entityType: 'Powerset', entityId: 'a', snapshot: { name: 'Fire' } })
  await recordVersion({ entityType: 'Powerset', entityId: 'lost', snapshot: {} })
  // The versions are expected in the order in which they were made: `stored` belongs to 'a', and
  // `lost` is the id of the other.
  const [stored, { id: lost } = { id: '' }] = store.list('Version')
  store.update('Version', lost, { snapshot: 'damaged' })

  const lines = (await (await exportFullProject({ icons: [{ id: 'i' }] })).text()).split('\n')
  // A comma ends the line of each record but the last of its list, so only that one can be parsed
  // alone. Here each list that is searched has one line.
  const lineWith = (text: string) => JSON.parse(lines.find(line => line.includes(text)) ?? 'null')
  expect(lineWith('burns')).toMatchObject({ id: 'a', displayHelp: help })
  expect(lineWith(id)).toMatchObject({ snapshot: { name: 'Fire' } })
  expect(lines.filter(line => line.includes(lost))).toEqual([])
  expect(lineWith('"i"')).toEqual({ id: 'i' })

  // The file was made while 'Fire' was current, and now 'Ice' is. As the stored version of 'Fire'
  // can be read, the import leaves it alone, along with its mark.
  await recordVersion({ entityType: 'Powerset', entityId: 'a', snapshot: { name: 'Ice' } })
  await importText(lines.join('\n'))
  expect(store.get('Version', id)).toMatchObject({ snapshot: stored?.snapshot, isCurrentVersion: false })
})

test('what a backup replaces stays in the history, and can be gone back to', async () => {
  // Goes past `saveRecord`, so 'copied' has no version until the import files its states.
  const save = (id: string, displayName: string) =>
    store.update('Powerset', id, { ...newPowerset('Fire'), displayName })
  const rules = { entityType: 'Powerset', check: () => [] } as const
  // Only the date is faked. Saves of the same step get the same date, while the pauses in
  // `mapInPieces` still end.
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  const { id } = await saveRecord(rules, { ...newPowerset('Fire'), displayName: 'Monday' }, null)
  save('copied', 'Monday')
  const file = await exportFullProject()
  vi.setSystemTime(1000)
  await saveRecord(rules, { ...newPowerset('Fire'), displayName: 'Tuesday' }, id)
  save('copied', 'Tuesday')

  // The first round replaces the states of time 1000 with those of time 0. In the second the dates
  // agree, `findReplaced` finds nothing, and Monday and Tuesday remain the two latest versions.
  for (let time = 0; time < 2; time++) {
    await importProject(file, goBack)
    for (const restored of [id, 'copied']) {
      const versions = await versionRepository.listOf('Powerset', restored)
      expect(store.get('Powerset', restored)).toMatchObject({ displayName: 'Monday' })
      expect(versions.slice(0, 2).map(snapshotOf)).toMatchObject([
        { displayName: 'Monday' },
        { displayName: 'Tuesday' },
      ])
      expect(versions.filter(version => version.isCurrentVersion)).toEqual([versions[0]])
    }
  }
  vi.useRealTimers()
})

test('a deleted record that a backup brings back has its later state in its history', async () => {
  const save = (name: string, id: string | null) =>
    saveRecord({ entityType: 'Powerset', check: () => [] }, newPowerset(name), id)
  const { id } = await save('Old', null)
  const file = await exportFullProject()
  await save('New', id)
  // The versions outlive the record. `findReturning` recognises a deleted record by its having
  // versions but no record in the store.
  store.remove('Powerset', id)
  await importProject(file, goBack)
  const versions = await versionRepository.listOf('Powerset', id)
  expect(versions.map(version => [snapshotOf(version), version.isCurrentVersion])).toMatchObject([
    [{ name: 'Old' }, true],
    [{ name: 'New' }, false],
    [{ name: 'Old' }, false],
  ])
})

test('what is newer here than in a backup stays if wanted, as the current version', async () => {
  const rules = { entityType: 'Powerset', check: () => [] } as const
  const save = (name: string, displayName: string, id: string | null) =>
    saveRecord(rules, { ...newPowerset(name), displayName }, id)
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  const ids = []
  for (const name of ['Fire', 'Ice', 'Rust', 'Same']) ids.push((await save(name, `Old ${name}`, null)).id)
  const [fire = '', ice = '', rust = '', same = ''] = ids
  const older = store.list('Powerset')
  const theirs = { entityType: 'Powerset', entityId: fire, versionNumber: 9, isCurrentVersion: true, snapshot: {} }
  const file = backup({ powersets: older, versions: [{ id: 'theirs', ...theirs }] })
  vi.setSystemTime(1000)
  await save('Fire', 'New Fire', fire)
  await save('Ice', 'New Ice', ice)
  // Gives the record a later date but the same content, so `findNewerWork` leaves it out and the
  // user isn't asked about it.
  store.update('Powerset', same, {})
  // What is deleted here isn't among the newer work, so it comes back even if the user keeps what
  // is newer.
  store.remove('Powerset', rust)

  const before = storage.texts()
  const ask = vi.fn(async () => undefined as boolean | undefined)
  expect(await importProject(new Blob([file]), ask)).toBeUndefined()
  expect(storage.texts()).toEqual(before)
  expect(ask).toHaveBeenCalledWith(['New Fire', 'New Ice'], expect.anything())

  await importProject(new Blob([file]), async () => false)
  expect([fire, ice, rust].map(id => store.get('Powerset', id)?.displayName)).toEqual([
    'New Fire',
    'New Ice',
    'Old Rust',
  ])
  const [current, ...others] = await versionRepository.listOf('Powerset', fire)
  // Fire has versions 1 and 2 from its two saves, and the file adds 9. The kept state is filed
  // after that import, as 9 + 1 = 10, and takes the mark of the current version from 'theirs'.
  expect(current).toMatchObject({ versionNumber: 10, isCurrentVersion: true })
  expect(current && snapshotOf(current)).toMatchObject({ displayName: 'New Fire' })
  expect(others.filter(version => version.isCurrentVersion)).toEqual([])
  expect(await versionRepository.listOf('Powerset', ice)).toHaveLength(2)
  vi.useRealTimers()
})

// The file is made at time 1000. Slots made here at 0 are older, and those made at 2000 newer.
test.each([
  ['older', 0, []],
  ['newer', 2000, ['Omega']],
])('slots of another computer are there once, where those here are %s', async (_, now, asked) => {
  const describe = (key: string, description: string) => {
    const slot = store.list('IncarnateSlot').find(({ slotKey }) => slotKey === key)
    store.update('IncarnateSlot', slot?.id ?? '', { description })
  }
  const makeSlots = async (time: number, description: string) => {
    vi.setSystemTime(time)
    await ensureDefaultSlots()
    await saveIncarnateSlot({ ...newIncarnateSlot(), slotKey: 'Omega', description })
    // One step on, so that `describe` gives a slot a later date than it was made with.
    vi.setSystemTime(time + 1)
  }
  vi.useFakeTimers({ toFake: ['Date'] })
  await makeSlots(1000, 'Theirs')
  describe('Alpha', 'Theirs')
  const file = await exportFullProject()

  storage.clear()
  await makeSlots(now, 'Ours')
  describe('Lore', 'Ours')
  const before = store.list('IncarnateSlot')
  const ask = vi.fn(goBack)
  await importProject(file, ask)
  // At 2000 the slot Alpha is newer here as well, but `isUntouchedSlot` excludes it, since nobody
  // has edited it on this side. Omega was saved with a description of its own.
  expect(ask).toHaveBeenCalledWith(asked, expect.anything())
  const theirs = ['Alpha', 'Omega']
  // The ids stay those of this computer, matched by `slotKey`. Lore was described only here, and
  // keeps 'Ours' even though the answer was to go back to the file.
  expect(store.list('IncarnateSlot').map(({ id, slotKey, description }) => [id, slotKey, description])).toEqual(
    before.map(({ id, slotKey, description }) => [id, slotKey, theirs.includes(slotKey) ? 'Theirs' : description]),
  )
  vi.useRealTimers()
})

test('half-typed work is still offered after an import, beside what another computer has saved', async () => {
  const stored = store.create('Powerset', newPowerset('Fire'))
  const after = (seconds: number) => new Date(Date.parse(stored.updated_date) + seconds * 1000).toISOString()
  const type = (displayName: string, seconds: number) => {
    const draft = { entityType: 'Powerset', entityId: stored.id, entityName: '', isRecovery: false, expiresAt: '' }
    store.create('Draft', { ...draft, draftData: { ...stored, displayName }, lastSaved: after(seconds) })
  }
  type('Typed', 2)
  type('Typed before', 1)
  const saved = { displayName: 'Saved', displayHelp: 'Saved' }
  await importText(backup({ powersets: [{ ...stored, ...saved, updated_date: after(3) }] }))
  expect(store.get('Powerset', stored.id)).toMatchObject(saved)
  // The draft differs from the record only in `displayName`, which stays as typed. `displayHelp`
  // was left alone, so it follows the file.
  expect((await findLatestDraft('Powerset', stored.id))?.draftData).toMatchObject({ ...saved, displayName: 'Typed' })
})

test('a half-typed new record is still offered after an import with another of its name', async () => {
  const type = (displayName: string) =>
    store.create('Draft', {
      entityType: 'Powerset',
      entityId: '',
      entityName: '',
      draftData: { displayName },
      lastSaved: new Date().toISOString(),
      isRecovery: false,
      expiresAt: '',
    })
  type('Fire')
  type('Saved')
  store.create('Powerset', { ...newPowerset(), displayName: 'Saved' })
  // Made later than the drafts, the imported records could pass for their saved results. They must
  // not end the draft 'Fire'; only the record saved here ends the draft 'Saved'.
  const made = { created_date: '2100-01-01T00:00:00.000Z' }
  await importText(
    backup({ powersets: ['Fire', 'Saved'].map(displayName => ({ id: displayName, displayName, ...made })) }),
  )
  expect((await findLatestDraft('Powerset'))?.draftData).toEqual({ displayName: 'Fire' })
})

test('a stored version stays as it is, unless it is damaged', async () => {
  const versionOf = async (name: string) =>
    (await recordVersion({ entityType: 'Powerset', entityId: name, snapshot: { name } })).id
  const ids = [await versionOf('Fire'), await versionOf('Ice')]
  // Snapshots are plain in the file, so a text replacement can change one. The stored 'Fire' is
  // readable and must win over it.
  const file = (await (await exportFullProject()).text()).replace('{"name":"Fire"}', '{"name":"Other"}')
  // Since this one can't be read, `packVersions` takes it from the file.
  store.update('Version', ids[1] ?? '', { snapshot: 'damaged' })
  await importText(file)
  expect(ids.map(id => store.get('Version', id)).map(version => version && snapshotOf(version))).toEqual([
    { name: 'Fire' },
    { name: 'Ice' },
  ])
})

test('nothing that is packed is taken from a file, neither a version nor a record', async () => {
  store.create('Powerset', { ...newPowerset(), id: 'a', displayHelp: 'burns '.repeat(1000) })
  await recordVersion({ entityType: 'Powerset', entityId: 'a', snapshot: { name: 'Fire' } })
  const stored = Object.values(storage.texts()).map(text => JSON.parse(text))
  storage.clear()
  const wrap = (data: object) => ({ id: 'wrapped', data })
  // `unwrapRow` takes off one wrapper. Then the first kind still has a packed snapshot and the
  // second still has a wrapper, and `isPlain` refuses both.
  const wrapped = stored[1].flatMap((version: object) => [wrap(version), wrap(wrap(version))])
  await importText(backup({ powersets: stored[0], versions: [...stored[1], ...wrapped] }))
  expect([idsOf('Powerset'), idsOf('Version')]).toEqual([[], []])
})

test('a file of an older program, with every shared record under four keys, keeps their types apart', async () => {
  // Each id is in all four lists, so the list can't tell the type and it must come from the
  // record: `faction` makes an NPC, `widgets` a DashboardLayout and `charges` a TemporaryPower.
  // Nothing in 'known' tells its type, so the one stored here counts.
  const shared = [{ id: 'n', faction: 'Heroes' }, { id: 'd', widgets: [] }, { id: 't', charges: 1 }, { id: 'known' }]
  store.create('InherentPower', { ...newInherentPower(), id: 'known' })
  await importText(backup({ inherentPowers: shared, temporaryPowers: shared, npcs: shared, animations: shared }))
  expect([idsOf('NPC'), idsOf('DashboardLayout'), idsOf('TemporaryPower'), idsOf('InherentPower')]).toEqual([
    ['n'],
    ['d'],
    ['t'],
    ['known'],
  ])
})

// A repeated id within one list counts once, so the first file hands 'a' to `bulkImport` as a sure
// NPC. In the second, 'a' is in two lists and is handed over with null as its type. The id belongs
// to a power here both times.
test.each([
  ['in one list', { npcs: [{ id: 'a' }, { id: 'a' }] }],
  ['in two lists', { npcs: [{ ...newNpc(), id: 'a' }], animations: [{ ...newNpc(), id: 'a' }] }],
])('a file that names a record twice, %s, takes no record of another kind away', async (_, data) => {
  const power = store.create('InherentPower', { ...newInherentPower(), id: 'a', name: 'Fury' })
  await importText(backup(data))
  expect([store.list('InherentPower'), idsOf('NPC')]).toEqual([[power], []])
})

// Cutting off nine characters removes `"new"}]}}`, which leaves a key without a value. In the last
// two cases the powersets are fine and only the recipes fail, so an import that wrote list by list
// would leave 'new' behind.
test.each([
  ['a file that is cut off', backup({ powersets: [{ id: 'new' }] }).slice(0, -9), 'cut off'],
  ['no version', '{"data":{}}', 'Invalid project JSON'],
  ['no data', '{"version":"1.0.0"}', 'Invalid project JSON'],
  ['no object', 'null', 'Invalid project JSON'],
  ['a list in place of the lists', backup([{ id: 'new' }]), 'Invalid project JSON'],
  [
    'a text in place of a list',
    backup({ powersets: [{ id: 'new' }], recipes: 'none' }),
    'Invalid project JSON: "recipes"',
  ],
  [
    'more than fits',
    backup({ powersets: [{ id: 'new' }], recipes: [{ id: 'x'.repeat(6_000_000) }] }),
    'Storage is full.',
  ],
])('%s is refused and changes nothing', async (_, text, message) => {
  store.create('Powerset', { ...newPowerset(), id: 'old' })
  const before = storage.texts()
  await expect(importText(text)).rejects.toThrow(message)
  // `texts` shows what is stored and `idsOf` what the provider returns; both must be as before.
  expect(storage.texts()).toEqual(before)
  expect(idsOf('Powerset')).toEqual(['old'])
})
