import { type ReactNode, useId } from 'react'
import { Button } from '../Button.tsx'
import { Dialog } from './Dialog.tsx'

interface FormDialogProps {
  title: string
  /** Names what the form does: "Save Layout", never "OK". */
  submitLabel: string
  canSubmit?: boolean
  onSubmit: () => void
  onClose: () => void
  children: ReactNode
}

/** A dialog with a few fields. Enter does what the main button does. */
export function FormDialog({ title, submitLabel, canSubmit = true, onSubmit, onClose, children }: FormDialogProps) {
  const formId = useId()
  return (
    <Dialog
      open
      onClose={onClose}
      title={title}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" form={formId} variant="primary" disabled={!canSubmit}>
            {submitLabel}
          </Button>
        </>
      }
    >
      <form
        noValidate
        id={formId}
        className="grid gap-4"
        onSubmit={event => {
          event.preventDefault()
          onSubmit()
        }}
      >
        {children}
      </form>
    </Dialog>
  )
}
