/*
 * The Radix dialog behind `Dialog`, with a title, optional description, content and action row.
 * The caller owns `open`: Radix reports a wish to close, `onClose` passes it on, and the window
 * stays until the caller changes the prop.
 */
import { X } from 'lucide-react'
import { Dialog as Radix } from 'radix-ui'
import type { ReactNode } from 'react'
import { classes } from '../classes.ts'
import { IconButton } from '../IconButton.tsx'
import { useReturningFocus } from './useReturningFocus.ts'

export interface DialogProps {
  open: boolean
  /** Called on Escape, on a click beside the dialog and by its close button. */
  onClose: () => void
  /**
   * Always rendered as the Radix title, which gives the dialog its accessible name.
   */
  title: ReactNode
  description?: ReactNode
  /**
   * Left out, it sets no `data-size` attribute.
   */
  size?: 'default' | 'wide' | 'full'
  className?: string
  children?: ReactNode
  /** Buttons in the last row, the main one at the end. */
  actions?: ReactNode
}

/**
 * Without a description, `aria-describedby` is explicitly undefined, so that the content doesn't
 * refer to a missing element.
 */
export function DialogWindow({ open, onClose, title, description, size, className, children, actions }: DialogProps) {
  // Spread onto the content below, after its class and size.
  const focus = useReturningFocus()
  return (
    <Radix.Root open={open} onOpenChange={next => !next && onClose()}>
      <Radix.Portal>
        <Radix.Overlay className="tm-veil" />
        <Radix.Content
          className={classes('tm-dialog', className)}
          data-size={size}
          {...focus}
          {...(!description && { 'aria-describedby': undefined })}
        >
          <header className="pr-8">
            <Radix.Title className="text-xl font-semibold">{title}</Radix.Title>
            {description && <Radix.Description className="mt-1 text-muted">{description}</Radix.Description>}
          </header>
          {children}
          {actions && <footer className="tm-row justify-end">{actions}</footer>}
          <Radix.Close asChild>
            <IconButton label="Close" size="small" className="tm-dialog-close">
              <X />
            </IconButton>
          </Radix.Close>
        </Radix.Content>
      </Radix.Portal>
    </Radix.Root>
  )
}
