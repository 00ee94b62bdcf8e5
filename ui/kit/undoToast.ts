import { toast } from 'sonner'

/** Long enough to see what is gone, and to reach the button by keyboard. */
const OFFERED_MS = 10_000

/** Says what has been done, and offers to take it back. */
export const undoToast = (said: string, undo: () => void) =>
  toast(said, { duration: OFFERED_MS, action: { label: 'Undo', onClick: undo } })
