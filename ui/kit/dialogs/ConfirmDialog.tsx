import { AlertDialog as Radix } from 'radix-ui'
import type { ReactNode } from 'react'
import { Button } from '../Button.tsx'
import { useReturningFocus } from './useReturningFocus.ts'

interface ConfirmDialogProps {
  open: boolean
  title: string
  description: ReactNode
  /** Names what will happen: "Delete", "Restore", never "OK". */
  confirmLabel: string
  cancelLabel?: string
  /** For what cannot be undone. */
  danger?: boolean
  onConfirm: () => void
  /** Called only by the cancel button, for questions where "no" differs from closing the dialog. */
  onCancel?: () => void
  /** Closes the dialog; called after a confirmation too. */
  onClose: () => void
}

/** Asks before something is done that the user may regret. */
export function ConfirmDialog(props: ConfirmDialogProps) {
  const { open, title, description, confirmLabel, cancelLabel = 'Cancel', danger, onConfirm, onCancel, onClose } = props
  const focus = useReturningFocus()
  return (
    <Radix.Root open={open} onOpenChange={next => !next && onClose()}>
      <Radix.Portal>
        <Radix.Overlay className="tm-veil" />
        <Radix.Content className="tm-dialog" {...focus}>
          <Radix.Title className="text-xl font-semibold">{title}</Radix.Title>
          <Radix.Description asChild>
            <div className="text-muted">{description}</div>
          </Radix.Description>
          <footer className="tm-row justify-end">
            <Radix.Cancel asChild>
              <Button onClick={onCancel}>{cancelLabel}</Button>
            </Radix.Cancel>
            <Radix.Action asChild>
              <Button variant={danger ? 'danger' : 'primary'} onClick={onConfirm}>
                {confirmLabel}
              </Button>
            </Radix.Action>
          </footer>
        </Radix.Content>
      </Radix.Portal>
    </Radix.Root>
  )
}
