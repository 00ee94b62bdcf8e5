import type { ReactNode } from 'react'
import { Panel } from '#ui/kit/Panel.tsx'

interface SuitePanelProps {
  title: string
  description?: ReactNode
  /** Buttons and status labels beside the heading. */
  actions?: ReactNode
  children?: ReactNode
}

/** A section of a page with its own heading. */
export const SuitePanel = ({ title, description, actions, children }: SuitePanelProps) => (
  <Panel>
    <section aria-label={title} className="grid gap-4">
      <header className="flex flex-wrap items-start justify-between gap-x-6 gap-y-3">
        <div className="min-w-0 flex-1 basis-80">
          <h2 className="text-xl font-semibold">{title}</h2>
          {description && <p className="text-muted">{description}</p>}
        </div>
        {actions && <div className="tm-row">{actions}</div>}
      </header>
      {children}
    </section>
  </Panel>
)
