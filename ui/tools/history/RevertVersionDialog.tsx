import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { revertRecord } from '#ui/data/revertRecord.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'

interface RevertVersionDialogProps {
  version: EntityRecord<'Version'>
  onClose: () => void
  onSuccess: (restored: object) => void
}

export function RevertVersionDialog({ version, onClose, onSuccess }: RevertVersionDialogProps) {
  const [reason, setReason] = useState('')
  const revert = useMutation({
    mutationFn: () => revertRecord(version, reason),
    onSuccess: restored => {
      onSuccess(restored)
      onClose()
    },
    onError: error => toast.error(`Not reverted: ${error.message}`),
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
