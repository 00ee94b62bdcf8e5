import { type ReactNode, Suspense, useState } from 'react'
import { Button, type ButtonLook } from '#ui/kit/Button.tsx'

interface DialogButtonProps extends Pick<ButtonLook, 'size'> {
  label: ReactNode
  className?: string | undefined
  /** Rendered from the first opening on, so its code can be loaded then. */
  dialog: (state: { open: boolean; onClose: () => void }) => ReactNode
}

/** A button with the dialog that it opens. */
export function DialogButton({ label, className, size = 'default', dialog }: DialogButtonProps) {
  const [isOpen, setOpen] = useState<boolean>()
  return (
    <>
      <Button size={size} className={className} onClick={() => setOpen(true)}>
        {label}
      </Button>
      {isOpen !== undefined && <Suspense>{dialog({ open: isOpen, onClose: () => setOpen(false) })}</Suspense>}
    </>
  )
}
