import type { ReactNode } from 'react'
import { classes } from './classes.ts'

interface EmptyStateProps {
  title: ReactNode
  /** What this is for, and the one thing to do first. */
  description?: ReactNode
  children?: ReactNode
  className?: string
}

export const EmptyState = ({ title, description, children, className }: EmptyStateProps) => (
  <div className={classes('tm-empty', className)}>
    <p className="tm-empty-title">{title}</p>
    {description && <p className="tm-empty-text">{description}</p>}
    {children && <div className="tm-row">{children}</div>}
  </div>
)
