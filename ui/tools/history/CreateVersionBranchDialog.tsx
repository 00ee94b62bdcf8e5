/*
 * Asks for a name and an optional description, and stores the given record under them as a branch.
 * The form sends its fields through a mutation to createBranch, which writes the branch together
 * with an entry in the record's history and then refreshes the versions. Only a success clears and
 * closes the dialog by itself, so a failed attempt leaves the typed text in place for another try.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { userRepository } from '#ui/data/repositories.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { fileVersion } from '#ui/data/versions.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { nameOf } from '#ui/records/recordNames.ts'
import type { VersionBranchRecord } from '#ui/records/versionRecord.ts'

interface CreateVersionBranchDialogProps {
  isOpen: boolean
  onClose: () => void
  entity: { id: string }
  entityType: string
  currentVersion?: number
  onBranchCreated?: () => void
}

/** Stores a named copy of a record as a branch, and as a version in its history, where it can be gone back to. */
async function createBranch(branch: VersionBranchRecord) {
  const { entityType, entityId, branchName, description, snapshot } = branch
  // The author is fetched first, because the callback of atomically isn't async and can't wait for
  // it.
  const author = await userRepository.me()
  // With the name "test" and the description "new costs" this gives: Branch "test": new costs. An
  // empty description adds nothing, not even the colon.
  const summary = `Branch "${branchName.trim()}"${description.trim() && `: ${description.trim()}`}`
  const store = storageManager.localProvider
  // Both records are written in one step, so that a branch doesn't stand without its entry in the
  // history, nor the entry without its branch.
  store.atomically(() => {
    store.create('VersionBranch', branch)
    fileVersion({ entityType, entityId, branchName, summary, snapshot }, author)
  })
  await refreshRecords('Version')
}

/** Asks for the name of a branch, and creates it. */
export function CreateVersionBranchDialog(props: CreateVersionBranchDialogProps) {
  const { isOpen, onClose, entity, entityType, currentVersion = 1, onBranchCreated } = props
  const [branchName, setBranchName] = useState('')
  const [description, setDescription] = useState('')

  // The owner may keep this component mounted while it is closed, as BranchButton does, so the
  // fields have to be emptied here or the old text would be there at the next opening.
  const close = () => {
    setBranchName('')
    setDescription('')
    onClose()
  }
  const branch = useMutation({
    mutationFn: () =>
      createBranch({
        entityType,
        entityId: entity.id,
        branchName,
        baseVersion: currentVersion,
        snapshot: entity,
        description,
        isMerged: false,
      }),
    onSuccess: () => {
      toast.success(`"${branchName.trim()}" is in the history, where you can compare it and go back to it.`)
      onBranchCreated?.()
      close()
    },
    onError: error => toast.error(`Branch not created: ${error.message}`),
  })

  return (
    <Dialog
      open={isOpen}
      onClose={close}
      title="Create Version Branch"
      description={`Create a variant of "${nameOf(entity)}" at v${currentVersion}`}
    >
      <form
        className="grid gap-4"
        onSubmit={event => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault()
          branch.mutate()
        }}
      >
        <Field label="Branch Name" note="Use semantic versioning or descriptive names">
          <Input placeholder="e.g., v1.1, experimental, balance-test" value={branchName} onChange={setBranchName} />
        </Field>
        <Field label="Description (Optional)">
          <Textarea
            placeholder="What changes are you planning for this branch?"
            value={description}
            onChange={setDescription}
          />
        </Field>
        <div className="flex justify-end gap-2">
          <Button onClick={close}>Cancel</Button>
          <WorkButton working={branch.isPending} type="submit" variant="primary" disabled={!branchName.trim()}>
            {branch.isPending ? 'Creating...' : 'Create Branch'}
          </WorkButton>
        </div>
      </form>
    </Dialog>
  )
}
