import { LoaderCircle, type LucideIcon } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Button } from './Button.tsx'

interface WorkButtonProps extends ComponentProps<typeof Button> {
  icon?: LucideIcon
  /** Whether the work is running. The button then shows a spinner and ignores clicks. */
  working: boolean
}

/**
 * A button that starts work. While the work runs it ignores clicks but isn't disabled, since it would lose the keyboard
 * focus. It also ignores the second press of a double click, which may come when short work is over.
 */
export const WorkButton = ({ icon: Icon, working, disabled, onClick, children, ...rest }: WorkButtonProps) => (
  <Button
    disabled={disabled && !working}
    aria-disabled={working || undefined}
    onClick={event => (working || event.detail > 1 ? event.preventDefault() : onClick?.(event))}
    {...rest}
  >
    {working ? <LoaderCircle aria-hidden className="animate-spin" /> : Icon && <Icon aria-hidden />}
    {children}
  </Button>
)
