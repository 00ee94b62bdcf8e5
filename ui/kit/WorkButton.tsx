import { LoaderCircle, type LucideIcon } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Button } from './Button.tsx'

interface WorkButtonProps extends ComponentProps<typeof Button> {
  icon?: LucideIcon
  /** While it lasts, the button turns a wheel and takes no second press. */
  working: boolean
}

/**
 * A disabled button loses the focus, so that the next key would go nowhere: one that works only refuses. So it does with
 * the second press of a double click, which may come when short work is over.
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
