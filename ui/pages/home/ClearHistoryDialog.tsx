import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { clearAllContent, countCleared, describeCleared } from '../clearAllContent.ts'

/** Asks before everything that was made is deleted, and deletes it. */
export function ClearHistoryDialog({ content, onClose }: { content: MyContent; onClose: () => void }) {
  const clear = useMutation({
    mutationFn: () => clearAllContent(content),
    onError: error => toast.error('Your items were not deleted.', { description: error.message }),
    onSettled: onClose,
  })
  const { goes, stays } = describeCleared(content)
  return (
    <Dialog
      open
      onClose={onClose}
      title="Clear all local content history?"
      description={`This permanently deletes ${counted(countCleared(content), 'item')}: ${goes}. This action cannot be undone. ${stays} stay as they are.`}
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
