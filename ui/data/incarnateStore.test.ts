import { beforeEach, expect, test, vi } from 'vitest'
import { newIncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import { ensureDefaultSlots } from './incarnateStore.ts'
import { storageManager } from './storageManager.ts'
import { openTestStorage } from './testStorage.ts'

const store = storageManager.localProvider
const keys = () => store.list('IncarnateSlot').map(({ slotKey }) => slotKey)

beforeEach(() => {
  openTestStorage()
  vi.spyOn(console, 'warn').mockReturnValue()
})

test('the six slots of the game are made once, however many pages ask', async () => {
  await Promise.all([ensureDefaultSlots(), ensureDefaultSlots()])
  expect(keys()).toEqual(['Alpha', 'Judgement', 'Interface', 'Destiny', 'Lore', 'Hybrid'])
  expect(new Set(store.list('IncarnateSlot').map(({ id }) => id.slice(0, 9)))).toEqual(new Set(['inc-slot-']))
})

test('whoever has a slot of their own is left alone', async () => {
  store.create('IncarnateSlot', { ...newIncarnateSlot(), slotKey: 'Omega' })
  await ensureDefaultSlots()
  expect(keys()).toEqual(['Omega'])
})
