/*
 * Runs the functions that create the default slots, save a slot and turn a form into a stored
 * power, against test storage that is opened before each test. Records go straight into the local
 * provider, and most checks read that provider back, so they cover what was stored and not just
 * what was returned.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { newIncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import { ensureDefaultSlots, saveIncarnateSlot, storedIncarnatePower } from './incarnateStore.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage } from './testStorage.ts'

const store = storageManager.localProvider
const keys = () => store.list('IncarnateSlot').map(({ slotKey }) => slotKey)

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

test('the six slots of the game are made once, however many pages ask', async () => {
  // Whichever call comes second finds six slots in the store and creates none.
  await Promise.all([ensureDefaultSlots(), ensureDefaultSlots()])
  expect(keys()).toEqual(['Alpha', 'Judgement', 'Interface', 'Destiny', 'Lore', 'Hybrid'])
  expect(new Set(store.list('IncarnateSlot').map(({ id }) => id.slice(0, 9)))).toEqual(new Set(['inc-slot-']))
})

test('whoever has a slot of their own is left alone', async () => {
  store.create('IncarnateSlot', { ...newIncarnateSlot(), slotKey: 'Omega' })
  await ensureDefaultSlots()
  expect(keys()).toEqual(['Omega'])
})

test('a line that was removed in the form stays away, and one under another name counts', () => {
  // `Range` has no other entry and becomes empty text, while 60 moves from `rechargeTime` to
  // `RechargeTime`.
  const { Range: _, RechargeTime: __, ...fields } = newIncarnatePower().fields
  const stored = storedIncarnatePower({ ...newIncarnatePower(), fields: { ...fields, rechargeTime: 60 } })
  expect(stored.fields).toMatchObject({ Range: '', RechargeTime: 60, Accuracy: 1.3 })
})

test('the powers of a slot go by its new key, and keep a path whose new one is taken', async () => {
  const slot = store.create('IncarnateSlot', { ...newIncarnateSlot(), slotKey: 'Omega', displayName: 'Omega' })
  for (const powerPath of ['Incarnate.Omega.Ion', 'Incarnate.Omega.Void', 'Incarnate.Alpha.Ion'])
    store.create('IncarnatePower', { ...newIncarnatePower(), slotKey: 'Omega', powerPath })
  // This takes the path that `Incarnate.Omega.Void` would get, so that power changes its key but
  // keeps its path.
  store.create('IncarnatePower', { ...newIncarnatePower(), slotKey: 'Mind', powerPath: 'Incarnate.Mind.Void' })

  expect(await saveIncarnateSlot({ ...slot, enabled: false }, slot.id)).toBe(0)
  // The key is trimmed to `Mind`. The count is of powers with the old key, so it includes the two
  // whose paths stay.
  expect(await saveIncarnateSlot({ ...slot, slotKey: ' Mind ' }, slot.id)).toBe(3)
  expect(
    store
      .list('IncarnatePower')
      .map(({ slotKey, powerPath }) => `${slotKey} ${powerPath}`)
      .toSorted(),
  ).toEqual([
    'Mind Incarnate.Alpha.Ion',
    'Mind Incarnate.Mind.Ion',
    'Mind Incarnate.Mind.Void',
    'Mind Incarnate.Omega.Void',
  ])
})
