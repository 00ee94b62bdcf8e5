import { toast } from 'sonner'

/** Long enough to see what is gone, and to reach the button by keyboard. */
const OFFERED_MS = 10_000

/** Says what has been done, and offers to take it back. An offer takes the place of an earlier one of the same id. */
export const undoToast = (said: string, undo: () => void, id?: string) =>
  toast(said, { duration: OFFERED_MS, action: { label: 'Undo', onClick: undo }, ...(id && { id }) })
