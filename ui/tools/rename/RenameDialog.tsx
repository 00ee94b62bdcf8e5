/*
 * Shows the rename form in a dialog, where both the dialog and the form close through
 * `onOpenChange(false)`. The form is keyed by the current name, so another name starts it afresh,
 * without the old input or plan.
 */
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { RenameForm, type RenameFormProps } from './RenameForm.tsx'

interface RenameDialogProps extends Omit<RenameFormProps, 'onClose'> {
  open: boolean
  onOpenChange: (open: boolean) => void
}

/** Gives a stored record another internal name, and updates the references to it. */
export const RenameDialog = ({ open, onOpenChange, ...form }: RenameDialogProps) => (
  <Dialog
    open={open}
    onClose={() => onOpenChange(false)}
    title="Rename Internal Name"
    description={
      <>
        Renaming <code>{form.currentName}</code> will update all references across the project automatically.
      </>
    }
  >
    <RenameForm key={form.currentName} {...form} onClose={() => onOpenChange(false)} />
  </Dialog>
)
