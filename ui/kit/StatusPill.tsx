import type { ReactNode } from 'react'
import { classes } from './classes.ts'

export type StatusTone = 'default' | 'success' | 'warning' | 'error' | 'info' | 'active'

interface StatusPillProps {
  children: ReactNode
  variant?: StatusTone
  className?: string
}

export const StatusPill = ({ children, variant = 'default', className }: StatusPillProps) => (
  <span className={classes('tm-pill', className)} data-variant={variant}>
    {children}
  </span>
)
