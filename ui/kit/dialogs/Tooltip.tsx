import { Tooltip as Radix } from 'radix-ui'
import type { ReactElement, ReactNode } from 'react'
import { classes } from '../classes.ts'

interface TooltipProps {
  content: ReactNode
  side?: 'top' | 'right' | 'bottom' | 'left'
  className?: string
  /** For an owner that wants to know when it shows; without these it keeps its own state. */
  open?: boolean
  onOpenChange?: (open: boolean) => void
  /** One element that can have the focus. */
  children: ReactElement
}

/** More than a title says: for explanations with a form of their own. */
export function Tooltip({ content, side = 'top', className, children, ...state }: TooltipProps) {
  return (
    <Radix.Provider delayDuration={200}>
      <Radix.Root {...state}>
        <Radix.Trigger asChild>{children}</Radix.Trigger>
        <Radix.Portal>
          <Radix.Content side={side} sideOffset={6} collisionPadding={8} className={classes('tm-tooltip', className)}>
            {content}
          </Radix.Content>
        </Radix.Portal>
      </Radix.Root>
    </Radix.Provider>
  )
}
