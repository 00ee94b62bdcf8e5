/*
 * Opens the dialog that stores a branch of a record, and tells it which version the branch starts
 * from.
 */
import { GitBranch } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { CreateVersionBranchDialog } from './CreateVersionBranchDialog.tsx'
import { useVersions } from './useVersions.ts'

interface BranchButtonProps {
  entityType: string
  /** The record as it is stored. */
  entity: { id: string; version?: number }
}

export function BranchButton({ entityType, entity }: BranchButtonProps) {
  const [isOpen, setOpen] = useState(false)
  // The versions come newest first and are undefined while they load. Until then, or when there
  // are none, the version number of the stored record is used.
  const [newest] = useVersions(entityType, entity.id) ?? []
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
        currentVersion={newest?.versionNumber ?? entity.version}
      />
    </>
  )
}
