/*
 * Tells the user what clearing would delete and keep, and runs `clearAllContent` once they
 * confirm. The mutation's pending state disables the delete button, so a second click can't start
 * another run.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { clearAllContent, countCleared, describeCleared } from '../clearAllContent.ts'

/** Asks for confirmation, then deletes the user's content. */
export function ClearHistoryDialog({ content, onClose }: { content: MyContent; onClose: () => void }) {
  // Deletes the records in `content`, the same object that the text counts. `onSettled` follows
  // success and failure alike, so the dialog closes even after an error and the toast is what
  // reports it.
  const clear = useMutation({
    mutationFn: () => clearAllContent(content),
    onError: error => toast.error('Your items were not deleted.', { description: error.message }),
    onSettled: onClose,
  })
  const { deleted, kept } = describeCleared(content)
  return (
    <Dialog
      open
      onClose={onClose}
      title="Clear all local content history?"
      description={`This permanently deletes ${counted(countCleared(content), 'item')}: ${deleted}. This action cannot be undone. ${kept} stay as they are.`}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button variant="danger" disabled={clear.isPending} onClick={() => clear.mutate()}>
            {clear.isPending ? 'Deleting…' : 'Delete my items'}
          </Button>
        </>
      }
    />
  )
}
