import { Tooltip as Radix } from 'radix-ui'
import type { ReactElement, ReactNode } from 'react'
import { classes } from '../classes.ts'

interface TooltipProps {
  content: ReactNode
  side?: 'top' | 'right' | 'bottom' | 'left'
  className?: string
  /** Set these if the parent has to know whether it is shown; otherwise it keeps its own state. */
  open?: boolean
  onOpenChange?: (open: boolean) => void
  /** One element that can have the focus. */
  children: ReactElement
}

/** A tooltip with any content, for explanations that need more than a `title`. */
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
