import { toast } from 'sonner'

/** How long the undo is offered: long enough to notice the change, and to reach the button by keyboard. */
const OFFERED_MS = 10_000

/** Shows a toast that says what was done, with an undo button. It replaces an earlier toast with the same id. */
export const undoToast = (said: string, undo: () => void, id?: string) =>
  toast(said, { duration: OFFERED_MS, action: { label: 'Undo', onClick: undo }, ...(id && { id }) })
