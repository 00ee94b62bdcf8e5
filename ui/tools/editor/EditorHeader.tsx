import type { ReactNode } from 'react'
import { CreationModeToggle } from '#ui/kit/form/CreationModeToggle.tsx'

interface EditorHeaderProps {
  title: string
  subtitle: string
  /** How the form is being kept. */
  status: ReactNode
  isExpert: boolean
  onToggleMode: () => void
}

export const EditorHeader = ({ title, subtitle, status, isExpert, onToggleMode }: EditorHeaderProps) => (
  <header className="flex items-start gap-4">
    <div className="min-w-0 flex-1">
      <h1 className="text-2xl font-semibold">{title}</h1>
      <div className="mt-1 text-muted">
        {/* Has its room from the start, so that the form below stays where it is when the status comes. */}
        {subtitle} <span className="inline-block h-5 min-w-36 align-middle">{status}</span>
      </div>
    </div>
    <CreationModeToggle isExpert={isExpert} onToggle={onToggleMode} />
  </header>
)
