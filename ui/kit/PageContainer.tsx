import type { ReactNode } from 'react'
import { classes } from './classes.ts'

interface PageContainerProps {
  children: ReactNode
  className?: string
  /** At most 900, 1280 or 1580 pixels wide; "full" has no bound. */
  size?: 'narrow' | 'default' | 'wide' | 'full'
}

export const PageContainer = ({ children, className, size = 'default' }: PageContainerProps) => (
  <div className={classes('tm-page', className)} data-size={size}>
    {children}
  </div>
)
