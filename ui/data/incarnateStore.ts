import { applyDefFieldAliases } from '#ui/records/incarnates/incarnateFields.ts'
import { pathInRenamedSlot } from '#ui/records/incarnates/incarnatePath.ts'
import {
  type IncarnatePower,
  NO_INCARNATE_LINES,
  normalizeIncarnatePower,
} from '#ui/records/incarnates/incarnatePower.ts'
import {
  DEFAULT_INCARNATE_SLOTS,
  type IncarnateSlot,
  normalizeIncarnateSlot,
} from '#ui/records/incarnates/incarnateSlot.ts'
import { refreshRecords } from './cachedRecords.ts'
import { userRepository } from './repositories.ts'
import { storeWithVersion } from './saveRecord.ts'
import { storageManager } from './storageManager.ts'

const freshStamps = (prefix: string) => ({
  id: `${prefix}-${crypto.randomUUID()}`,
  now: new Date().toISOString(),
})

/** Makes the record that is stored for a power from the content of its form. Lines that were removed there stay away. */
export function storedIncarnatePower(form: IncarnatePower) {
  const { pathFollows: _, ...power } = form
  const fields = { ...NO_INCARNATE_LINES, ...applyDefFieldAliases(power.fields) }
  return normalizeIncarnatePower({ ...power, fields }, freshStamps('inc-power'))
}

const storedIncarnateSlot = (slot: IncarnateSlot) => normalizeIncarnateSlot(slot, freshStamps('inc-slot'))

/**
 * Stores a slot. When its key changes, the powers of the slot get the new key too, and new paths where these are free.
 * Returns the number of these powers.
 */
export async function saveIncarnateSlot(slot: IncarnateSlot, id?: string): Promise<number> {
  const author = await userRepository.me()
  const store = storageManager.localProvider
  const moved = store.atomically(() => {
    const before = id && store.get('IncarnateSlot', id)?.slotKey
    const { slotKey } = storeWithVersion('IncarnateSlot', storedIncarnateSlot(slot), id, {}, author)
    if (!before || before === slotKey) return 0

    const powers = store.list('IncarnatePower')
    const filed = powers.filter(power => power.slotKey === before)
    const taken = new Set(powers.map(({ powerPath }) => powerPath))
    for (const power of filed) {
      const path = pathInRenamedSlot(power.powerPath, before, slotKey)
      const record = { ...power, slotKey, powerPath: taken.has(path) ? power.powerPath : path }
      const summary = `Slot "${before}" is "${slotKey}" now`
      storeWithVersion('IncarnatePower', record, power.id, { summary }, author)
    }
    return filed.length
  })
  void refreshRecords('IncarnateSlot')
  if (moved > 0) void refreshRecords('IncarnatePower')
  return moved
}

/** Creates the game's own slots when no slot exists. */
export async function ensureDefaultSlots(): Promise<void> {
  const store = storageManager.localProvider
  // As one change: otherwise two pages that open together would create each slot twice.
  store.atomically(() => {
    if (store.list('IncarnateSlot').length > 0) return
    for (const slot of DEFAULT_INCARNATE_SLOTS) store.create('IncarnateSlot', storedIncarnateSlot(slot))
  })
  await refreshRecords('IncarnateSlot')
}
