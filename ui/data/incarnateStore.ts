import { type IncarnatePower, normalizeIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import {
  DEFAULT_INCARNATE_SLOTS,
  type IncarnateSlot,
  normalizeIncarnateSlot,
} from '#ui/records/incarnates/incarnateSlot.ts'
import { refreshRecords } from './cachedRecords.ts'
import { storageManager } from './storageManager.ts'

const freshStamps = (prefix: string) => ({
  id: `${prefix}-${crypto.randomUUID()}`,
  now: new Date().toISOString(),
})

/** A power or slot as it is written into the store. */
export function storedIncarnatePower(form: IncarnatePower) {
  const { pathFollows: _, ...power } = form
  return normalizeIncarnatePower(power, freshStamps('inc-power'))
}
export const storedIncarnateSlot = (slot: IncarnateSlot) => normalizeIncarnateSlot(slot, freshStamps('inc-slot'))

/** Makes the game's own slots where there is none at all. */
export async function ensureDefaultSlots(): Promise<void> {
  const store = storageManager.localProvider
  // In one go, or two pages that open together would make each slot twice.
  store.atomically(() => {
    if (store.list('IncarnateSlot').length > 0) return
    for (const slot of DEFAULT_INCARNATE_SLOTS) store.create('IncarnateSlot', storedIncarnateSlot(slot))
  })
  await refreshRecords('IncarnateSlot')
}
