import type { ReactNode } from 'react'
import { classes } from './classes.ts'

export type StatusTone = 'default' | 'success' | 'warning' | 'error' | 'info' | 'active' | 'special'

interface StatusPillProps {
  children: ReactNode
  variant?: StatusTone
  /** A hue in degrees instead of a tone, to tell apart kinds that are neither good nor bad. */
  hue?: number | undefined
  className?: string
}

export const StatusPill = ({ children, variant = 'default', hue, className }: StatusPillProps) => (
  <span
    className={classes('tm-pill', hue !== undefined && 'tm-hue', className)}
    data-variant={hue === undefined ? variant : 'hue'}
    style={{ '--own-hue': hue }}
  >
    {children}
  </span>
)
