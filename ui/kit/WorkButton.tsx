import { LoaderCircle, type LucideIcon } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Button } from './Button.tsx'

interface WorkButtonProps extends ComponentProps<typeof Button> {
  icon?: LucideIcon
  /** While it lasts, the button turns a wheel and takes no second press. */
  working: boolean
}

export const WorkButton = ({ icon: Icon, working, disabled, children, ...rest }: WorkButtonProps) => (
  <Button disabled={disabled || working} {...rest}>
    {working ? <LoaderCircle aria-hidden className="animate-spin" /> : Icon && <Icon aria-hidden />}
    {children}
  </Button>
)
