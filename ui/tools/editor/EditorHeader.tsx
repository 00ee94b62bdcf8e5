import { GitBranch } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { CreationModeToggle } from '#ui/kit/CreationModeToggle.tsx'
import { CreateVersionBranchDialog } from '../history/CreateVersionBranchDialog.tsx'

interface EditorHeaderProps {
  title: string
  subtitle: string
  /** How the form is being kept. */
  status: ReactNode
  isExpert: boolean
  onToggleMode: () => void
  /** Buttons of the suite. */
  children?: ReactNode
}

export const EditorHeader = ({ title, subtitle, status, isExpert, onToggleMode, children }: EditorHeaderProps) => (
  <header className="flex flex-wrap items-start gap-x-4 gap-y-3">
    <div className="min-w-0 flex-1 basis-72">
      <h1 className="text-2xl font-semibold">{title}</h1>
      {/* In the line's own flow, so that the form below stays where it is when the status comes. */}
      <div className="mt-1 text-muted">
        {subtitle} {status}
      </div>
    </div>
    {children}
    <CreationModeToggle isExpert={isExpert} onToggle={onToggleMode} />
  </header>
)

interface BranchButtonProps {
  entityType: string
  entity: { id: string; version?: number }
}

export function BranchButton({ entityType, entity }: BranchButtonProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button onClick={() => setOpen(true)}>
        <GitBranch aria-hidden />
        Branch
      </Button>
      <CreateVersionBranchDialog
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        entity={entity}
        entityType={entityType}
        currentVersion={entity.version}
      />
    </>
  )
}
