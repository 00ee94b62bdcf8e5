import { useEffect } from 'react'
import { toast } from 'sonner'
import { takeBack } from '#ui/records/takeBack.ts'
import { undoToast } from '../undoToast.ts'
import type { ChangeRecord } from './fieldRows.ts'

const offers = new Set<string | number>()

/** Says what has been done to a form, and offers to take it back for as long as the form is there. */
export const offerUndo = (...offer: Parameters<typeof undoToast>) => void offers.add(undoToast(...offer))

/** For every form: what can be taken back in it is offered no longer once it has gone. */
export function useUndoOffers() {
  useEffect(
    () => () => {
      offers.forEach(offer => toast.dismiss(offer))
      offers.clear()
    },
    [],
  )
}

/** Changes several fields of a form at once, and says so. Undo gives back those that nobody has changed since. */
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
