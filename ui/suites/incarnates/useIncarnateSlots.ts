import { useEffect, useMemo, useRef } from 'react'
import { toast } from 'sonner'
import { ensureDefaultSlots } from '#ui/data/incarnateStore.ts'
import { useStoredRecords } from '#ui/data/useStoredRecord.ts'
import { collator } from '#ui/records/collation.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'

export type StoredSlot = EntityRecord<'IncarnateSlot'>

const inOrder = (slots: readonly StoredSlot[]) =>
  slots.toSorted((one, other) => one.uiOrder - other.uiOrder || collator.compare(one.displayName, other.displayName))

const NONE: readonly StoredSlot[] = []

/** The stored slots, in the order that their owner gave them. */
export function useIncarnateSlots() {
  const { data = NONE, isSuccess } = useStoredRecords('IncarnateSlot')
  return { slots: useMemo(() => inOrder(data), [data]), isLoaded: isSuccess }
}

/** The same, for a page without use until there are slots: where there are none, it makes the game's own, once a visit. */
export function useSeededSlots(onSeeded?: () => void) {
  const { slots, isLoaded } = useIncarnateSlots()
  const hasSeeded = useRef(false)
  const isWanted = isLoaded && slots.length === 0
  useEffect(() => {
    if (!isWanted || hasSeeded.current) return
    hasSeeded.current = true
    ensureDefaultSlots().then(onSeeded, (error: Error) => toast.error(`The slots could not be made: ${error.message}`))
  }, [isWanted, onSeeded])
  return { slots, isLoaded }
}

/** What players call a slot. Powers keep the key of a slot that is gone, and it stands for itself then. */
export const slotNameOf = (slots: readonly StoredSlot[], slotKey: string): string =>
  slots.find(slot => slot.slotKey === slotKey)?.displayName || slotKey
