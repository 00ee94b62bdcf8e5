/*
 * Wraps its children in a `tm-panel` div and passes the look and spacing on as data attributes, so
 * no styles are computed here.
 */
import type { ReactNode } from 'react'
import { classes } from './classes.ts'

interface PanelProps {
  children: ReactNode
  className?: string
  variant?: 'default' | 'subtle' | 'raised'
  padding?: 'none' | 'sm' | 'default' | 'lg'
}

export const Panel = ({ children, className, variant = 'default', padding = 'default' }: PanelProps) => (
  <div className={classes('tm-panel', className)} data-variant={variant} data-padding={padding}>
    {children}
  </div>
)
