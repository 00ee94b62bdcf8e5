import type { ReactNode } from 'react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { SuitePanel } from '../SuitePanel.tsx'

interface ToolPanelProps {
  title: string
  description: string
  /** The text of the state once the tool was found; null before. */
  found: string | null
  children: ReactNode
}

export const ToolPanel = ({ title, description, found, children }: ToolPanelProps) => (
  <SuitePanel
    title={title}
    description={description}
    actions={<StatusPill variant={found ? 'success' : 'warning'}>{found ?? 'Not configured'}</StatusPill>}
  >
    {children}
  </SuitePanel>
)
