/*
 * Checks when drafts are written, offered, recovered and deleted, with `DraftAutosave` and the
 * functions of `drafts.ts` working on a test storage. A typical test changes a form through
 * `visit()`, moves the fake clock past the 1500 ms delay and reads the drafts back. Storage, clock
 * and `statuses` are set anew before each test, so exact dates can be expected. The clock must be
 * advanced with the async call, because a save goes on in promises after its timer has fired.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { DraftAutosave, type SaveStatus } from './draftAutosave.ts'
import { deleteDraft, findLatestDraft, recoveredData, removeExpiredDrafts } from './drafts.ts'
import { draftRepository } from './repositories.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage, textThatTakes } from './testStorage.ts'

/**
 * An empty `entityId` means a new record. The empty `entityName` makes the autosave name the draft
 * after its record.
 */
const source = (record: object, entityId = '') => ({ record, entityType: 'Inspiration', entityId, entityName: '' })
let statuses: SaveStatus[] = []
/**
 * Without a draft id, the first save of each visit creates a draft of its own.
 */
const visit = () => new DraftAutosave(status => statuses.push(status))

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.useFakeTimers({ now: new Date('2026-07-01T10:00:00.000Z') })
  statuses = []
})

test('one draft a visit, written when the form has rested', async () => {
  const autosave = visit()
  // Each change restarts the delay. The last one comes at 1000 ms, so the save is due at 2500 ms;
  // the loop ends at 1500 ms, which leaves 999 + 1 ms.
  for (const name of ['L', 'Lu', 'Luck']) {
    autosave.changed(source({ name }))
    await vi.advanceTimersByTimeAsync(500)
  }
  await vi.advanceTimersByTimeAsync(999)
  expect(statuses).toEqual([])
  await vi.advanceTimersByTimeAsync(1)
  expect(statuses).toEqual(['saving', 'saved'])

  // Changed at 2500 ms and saved at 4000 ms, hence 10:00:04 below. The visit remembers its draft
  // id, so this save updates the same draft.
  autosave.changed(source({ name: 'Luck', tier: 'Small' }))
  await vi.advanceTimersByTimeAsync(1500)
  expect(await draftRepository.list()).toMatchObject([
    {
      entityType: 'Inspiration',
      entityId: '',
      entityName: 'Luck',
      draftData: { name: 'Luck', tier: 'Small' },
      lastSaved: '2026-07-01T10:00:04.000Z',
      isRecovery: false,
      expiresAt: '2026-07-08T10:00:04.000Z',
    },
  ])

  const next = visit()
  next.changed(source({}))
  await vi.advanceTimersByTimeAsync(1500)
  next.changed(source({ tier: 'Large' }))
  await vi.advanceTimersByTimeAsync(1000)
  // An empty record isn't saved and also replaces the waiting `tier: 'Large'`, 500 ms before that
  // would be written.
  next.changed(source({}))
  await vi.advanceTimersByTimeAsync(1500)
  expect(await draftRepository.list()).toHaveLength(1)
})

test('the draft of a new record is offered until the record is stored, then the one before it', async () => {
  for (const name of ['Insight', 'Luck']) {
    visit().changed(source({ name }))
    await vi.advanceTimersByTimeAsync(1500)
  }
  expect((await findLatestDraft('Inspiration'))?.draftData).toEqual({ name: 'Luck' })
  // The record has the name of the newer draft and was created no earlier, so that draft counts as
  // stored.
  await storageManager.create('Inspiration', newInspiration('Luck'))
  expect((await findLatestDraft('Inspiration'))?.draftData).toEqual({ name: 'Insight' })
})

test('a new page passes over forms that nobody has touched', async () => {
  const start = newInspiration()
  // The untouched form is saved last, so the newest draft is the one that must be passed over.
  for (const record of [{ ...start, displayName: 'Luck' }, start]) {
    visit().changed(source(record))
    await vi.advanceTimersByTimeAsync(1500)
  }
  expect((await findLatestDraft('Inspiration', '', [start]))?.entityName).toBe('Luck')
})

test('a stored record is offered only what is newer than it and differs', async () => {
  const stored = await storageManager.create('Inspiration', newInspiration('Luck'))
  const draftOf = async (record: object) => {
    visit().changed(source(record, stored.id))
    await vi.advanceTimersByTimeAsync(1500)
    return (await findLatestDraft('Inspiration', stored.id))?.draftData
  }
  // The draft is 1500 ms newer than the record, but its content is the same.
  expect(await draftOf(stored)).toBeUndefined()
  expect(await draftOf({ ...stored, tier: 'Large' })).toMatchObject({ tier: 'Large' })
  // The record changes after the draft was saved, so the draft is no longer offered, although its
  // tier differs.
  await vi.advanceTimersByTimeAsync(1)
  await storageManager.update('Inspiration', stored.id, { tier: 'Medium' })
  expect(await findLatestDraft('Inspiration', stored.id)).toBeUndefined()
})

test('what was typed just before the form is left is kept; what is stored needs no draft', async () => {
  const autosave = visit()
  autosave.changed(source({ name: 'Luck' }))
  autosave.flush()
  // `flush` skips the delay, but the save still has promises to finish.
  await vi.advanceTimersByTimeAsync(0)
  expect(await draftRepository.list()).toMatchObject([{ entityName: 'Luck' }])
  autosave.changed(source({ name: 'Lucky' }))
  // Drops the waiting 'Lucky' and deletes the draft that `flush` made. The time that follows shows
  // that no timer writes it again.
  autosave.done()
  await vi.advanceTimersByTimeAsync(1500)
  expect(await draftRepository.list()).toEqual([])
})

test('a visit goes on with the draft that it has taken up; a form that is as it was needs none', async () => {
  visit().changed(source({ name: 'Luck' }))
  await vi.advanceTimersByTimeAsync(1500)
  const taken = (await findLatestDraft('Inspiration'))?.id

  const next = new DraftAutosave(() => {}, taken)
  next.changed(source({ name: 'Lucky' }))
  await vi.advanceTimersByTimeAsync(1500)
  expect(await draftRepository.list()).toMatchObject([{ id: taken, entityName: 'Lucky' }])
  // A null record makes `changed` call `done`, which deletes the draft without the delay.
  next.changed({ ...source({}), record: null })
  await vi.advanceTimersByTimeAsync(0)
  expect(await draftRepository.list()).toEqual([])
})

test('a refused draft says so, and the next change tries again', async () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {})
  openTestStorage(5000)
  const autosave = visit()
  autosave.changed(source({ name: textThatTakes(6000) }))
  await vi.advanceTimersByTimeAsync(1500)
  // The failed save left no draft id, so this change creates a draft.
  autosave.changed(source({ name: 'Luck' }))
  await vi.advanceTimersByTimeAsync(1500)
  expect(statuses).toEqual(['saving', 'error', 'saving', 'saved'])
  expect(failed).toHaveBeenCalledWith('Failed to auto-save draft:', expect.any(Error))
})

test('a page is offered its own newest draft, and a new record takes no identity from it', async () => {
  const write = async (entityId: string, name: string) => {
    visit().changed(source({ id: 'stored', created_date: 'then', name }, entityId))
    await vi.advanceTimersByTimeAsync(1500)
  }
  await write('', 'New, older')
  await write('', 'New')
  await write('a', 'Stored')

  const fresh = await findLatestDraft('Inspiration')
  expect(fresh && recoveredData(fresh)).toEqual({ name: 'New' })
  // No record 'a' is stored, so there is nothing to compare its draft with, and it is offered with
  // its id and date.
  const known = await findLatestDraft('Inspiration', 'a')
  expect(known && recoveredData(known)).toEqual({ id: 'stored', created_date: 'then', name: 'Stored' })
  expect(await findLatestDraft('TemporaryPower')).toBeUndefined()
  expect(await findLatestDraft('Inspiration', '', [], 'new, older')).toMatchObject({ entityName: 'New, older' })

  await deleteDraft(fresh?.id ?? '')
  expect(await findLatestDraft('Inspiration')).toMatchObject({ entityName: 'New, older' })
})

test('after a week only older drafts go, and those of deleted records', async () => {
  const stored = await storageManager.create('Inspiration', newInspiration('Sight'))
  for (const [name, entityId] of [
    ['Luck'],
    ['Luck'],
    ['Insight'],
    ['Old', stored.id],
    ['New', stored.id],
    ['X', 'gone'],
  ]) {
    visit().changed(source({ name }, entityId))
    await vi.advanceTimersByTimeAsync(1500)
  }
  const week = 7 * 24 * 60 * 60 * 1000
  // The clock stands at 9 s, so this is 1 s short of a week from the start. The oldest draft,
  // saved at 1.5 s, hasn't expired yet.
  removeExpiredDrafts(Date.now() + week - 10_000)
  expect(await draftRepository.list()).toHaveLength(6)
  // One millisecond after the last draft expires, so age alone would remove all six. The newest of
  // each owner stays; the older 'Luck', 'Old' and 'X', whose record doesn't exist, go.
  removeExpiredDrafts(Date.now() + week + 1)
  expect((await draftRepository.list()).map(draft => draft.entityName)).toEqual(['Luck', 'Insight', 'New'])
  expect((await findLatestDraft('Inspiration', stored.id))?.entityName).toBe('New')
})
