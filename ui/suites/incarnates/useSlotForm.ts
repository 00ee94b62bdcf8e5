import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { saveIncarnateSlot } from '#ui/data/incarnateStore.ts'
import { isSaving, SAVING } from '#ui/data/queryCache.ts'
import { leaveEditor, useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { showFault } from '#ui/kit/form/showFault.ts'
import type { Finding } from '#ui/records/finding.ts'
import { DEFAULT_INCARNATE_SLOT, type IncarnateSlot } from '#ui/records/incarnates/incarnateSlot.ts'
import type { StoredSlot } from './useIncarnateSlots.ts'

const fault = (field: keyof IncarnateSlot, message: string): Finding => ({ severity: 'error', field, message })

/** Why a slot can't be stored. Its key must be unique in any letter case: powers refer to it, and files ignore case. */
function faultsOf(slot: IncarnateSlot, id: string | undefined, slots: readonly StoredSlot[]): readonly Finding[] {
  const missing = (['slotKey', 'displayName'] as const).filter(field => !slot[field].trim())
  if (missing.length > 0) return missing.map(field => fault(field, 'Slot key and display name are required.'))
  const key = slot.slotKey.trim().toLowerCase()
  const isTaken = slots.some(other => other.id !== id && other.slotKey.toLowerCase() === key)
  return isTaken ? [fault('slotKey', `Slot key "${slot.slotKey}" is already in use.`)] : []
}

const tellSaved = (moved: number) =>
  toast.success(
    `Incarnate slot saved.${moved > 0 ? ` ${moved} ${moved === 1 ? 'power goes' : 'powers go'} by its new key.` : ''}`,
  )
const tellFailure = (error: Error) => toast.error(`Not saved: ${error.message}`)

interface SlotForm {
  slot: IncarnateSlot
  /** The slot that the form was filled with. */
  start: IncarnateSlot
  id?: string
}

const EMPTY: SlotForm = { slot: DEFAULT_INCARNATE_SLOT, start: DEFAULT_INCARNATE_SLOT }

/** The state of the form beside the list of slots. It creates a new slot, or edits the one picked in the list. */
export function useSlotForm(slots: readonly StoredSlot[]) {
  const [{ slot, start, id }, setForm] = useState(EMPTY)
  const [wasRefused, setRefused] = useState(false)
  const clear = () => {
    setForm(EMPTY)
    setRefused(false)
  }
  useLossWarning(slot !== start)
  const issues = faultsOf(slot, id, slots)

  const saving = useMutation({
    ...SAVING,
    mutationFn: () => saveIncarnateSlot(slot, id),
    onSuccess: moved => {
      tellSaved(moved)
      clear()
    },
    onError: tellFailure,
  })
  const toggling = useMutation({
    mutationFn: (stored: StoredSlot) => saveIncarnateSlot({ ...stored, enabled: !stored.enabled }, stored.id),
    // Only the toggled field changes in the form, so that other unsaved input stays.
    onSuccess: (moved, { id: toggled, enabled }) => {
      tellSaved(moved)
      setForm(now => (now.id === toggled ? { ...now, slot: { ...now.slot, enabled: !enabled } } : now))
    },
    onError: tellFailure,
  })

  return {
    slot,
    id,
    issues,
    wasRefused,
    change: (update: (now: IncarnateSlot) => IncarnateSlot) => setForm(now => ({ ...now, slot: update(now.slot) })),
    edit: (stored: StoredSlot) => leaveEditor(() => setForm({ slot: stored, start: stored, id: stored.id })),
    clear,
    toggle: toggling.mutate,
    isSaving: saving.isPending,
    save: () => {
      const [first] = issues
      setRefused(first !== undefined)
      if (first) {
        showFault()
        toast.error(first.message)
      } else if (!isSaving()) saving.mutate()
    },
  }
}
