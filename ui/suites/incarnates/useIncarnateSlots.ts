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

/** Returns the stored slots, in the order that the user gave them. */
export function useIncarnateSlots() {
  const { data = NONE, isSuccess } = useStoredRecords('IncarnateSlot')
  return { slots: useMemo(() => inOrder(data), [data]), isLoaded: isSuccess }
}

/**
 * Returns the stored slots too, for pages that can't work without any: if none are stored, it creates the game's own,
 * once per visit.
 */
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

/** The display name of a slot. For a deleted slot, which powers may still refer to, it is the key. */
export const slotNameOf = (slots: readonly StoredSlot[], slotKey: string): string =>
  slots.find(slot => slot.slotKey === slotKey)?.displayName || slotKey
