/*
 * Heads a page with the program's name, a title and optional extras.
 */
import type { ReactNode } from 'react'
import { APP_NAME } from './appIdentity.ts'
import { classes } from './classes.ts'

interface PageHeaderProps {
  title: ReactNode
  subtitle?: ReactNode
  /** A row of buttons or pills below. */
  children?: ReactNode
  className?: string
}

/**
 * An empty subtitle or missing children leave out their wrapper too, so no blank paragraph or row
 * remains.
 */
export const PageHeader = ({ title, subtitle, children, className }: PageHeaderProps) => (
  <header className={classes('tm-page-header', className)}>
    <p className="tm-eyebrow">{APP_NAME} workspace</p>
    <h1>{title}</h1>
    {subtitle && <p className="tm-subtitle">{subtitle}</p>}
    {children && <div className="tm-row">{children}</div>}
  </header>
)
