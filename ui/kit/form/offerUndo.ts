import { useEffect } from 'react'
import { toast } from 'sonner'
import { takeBack } from '#ui/records/takeBack.ts'
import { undoToast } from '../undoToast.ts'
import type { ChangeRecord } from './fieldRows.ts'

const offers = new Set<string | number>()

/** Shows a toast that says what was changed in a form, with an undo until the form is saved or closed. */
export const offerUndo = (...offer: Parameters<typeof undoToast>) => void offers.add(undoToast(...offer))

/** Removes a form's undo toasts. Call it after a save: an undo would take away fields of the stored record. */
export function closeUndoOffers() {
  offers.forEach(offer => toast.dismiss(offer))
  offers.clear()
}

/** Removes a form's undo toasts when the form closes. Every form calls it. */
export const useUndoOffers = () => useEffect(() => closeUndoOffers, [])

/** Changes several fields of a form at once and offers an undo, which spares the fields that were changed since. */
export function changeTogether<R extends object>(
  onChange: ChangeRecord<R>,
  change: (now: R) => R,
  said: string,
  whenUndone?: () => void,
) {
  let undo = (now: R) => now
  onChange(before => {
    const after = change(before)
    undo = now => takeBack(now, before, after)
    return after
  })
  offerUndo(said, () => {
    whenUndone?.()
    onChange(undo)
  })
}
