import type { ReactNode } from 'react'

interface PanelIntroProps {
  title: string
  /** A line about the part. */
  children: ReactNode
  /** A button at the end of the line. */
  action?: ReactNode
}

/** The heading of one part of the editor. */
export const PanelIntro = ({ title, children, action }: PanelIntroProps) => (
  <header className="tm-row">
    <div className="mr-auto min-w-0">
      <h2 className="font-semibold">{title}</h2>
      <p className="text-sm text-muted">{children}</p>
    </div>
    {action}
  </header>
)
