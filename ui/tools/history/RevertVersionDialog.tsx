/*
 * Asks for confirmation before a record goes back to an earlier version, and carries the revert
 * out. When it opens it plans the revert once, only to warn that the old name is taken; the change
 * itself is left to revertRecord, which gets the version and the typed reason. The restored record
 * is handed to the owner before the dialog asks to be closed.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { wasCancelled } from '#ui/data/saveFile.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { planRevert, revertRecord } from './revertRecord.ts'

interface RevertVersionDialogProps {
  version: EntityRecord<'Version'>
  /** Whether the form around it has unsaved changes. */
  losesTyping: boolean
  /**
   * The dialog has no closed state of its own: it is open as long as it is rendered, so the owner
   * has to remove it here.
   */
  onClose: () => void
  onSuccess: (restored: object) => void
}

/** The version's old name if another record has it by now. An unreadable version is only reported when reverting. */
function takenNameOf(version: EntityRecord<'Version'>) {
  try {
    return planRevert(version).taken
  } catch {
    // An error let through here would be thrown during the first render, and the dialog could not
    // appear.
    return undefined
  }
}

export function RevertVersionDialog({ version, losesTyping, onClose, onSuccess }: RevertVersionDialogProps) {
  const [reason, setReason] = useState('')
  // The function form of useState runs the plan on the first render only, not again at each key
  // typed into the reason. A dialog kept mounted for another version would therefore still show
  // the first one's answer.
  const [taken] = useState(() => takenNameOf(version))
  const revert = useMutation({
    mutationFn: () => revertRecord(version, reason),
    onSuccess: restored => {
      toast.success(`"${nameOf(restored)}" is back at v${version.versionNumber}.`)
      onSuccess(restored)
      onClose()
    },
    // A cancelled revert ends without a message. After any other error the dialog stays open with
    // the reason still in it.
    onError: error => wasCancelled(error) || toast.error(`Not reverted: ${error.message}`),
  })

  return (
    <Dialog
      open
      onClose={onClose}
      title={`Revert to v${version.versionNumber}`}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <WorkButton working={revert.isPending} variant="primary" onClick={() => revert.mutate()}>
            {revert.isPending ? 'Reverting...' : 'Revert Now'}
          </WorkButton>
        </>
      }
    >
      <Notice tone="warning">
        This will revert all changes after v{version.versionNumber}. The current state will be saved as a new version.
      </Notice>
      {losesTyping && <Notice tone="warning">What you have typed in the form and not saved will be lost.</Notice>}
      {taken && (
        <Notice tone="info">
          Another record is called &quot;{taken.old}&quot; by now, so this one stays &quot;{taken.kept}&quot;.
        </Notice>
      )}
      <Field label="Reason for revert (optional)">
        <Textarea rows={3} placeholder="Document why you're reverting..." value={reason} onChange={setReason} />
      </Field>
      <div className="rounded-lg border border-line p-3">
        <p className="text-sm text-muted">Reverting to:</p>
        <p className="font-semibold">v{version.versionNumber}</p>
        <p className="text-sm text-muted">{localTime(version.created_date)}</p>
      </div>
    </Dialog>
  )
}
