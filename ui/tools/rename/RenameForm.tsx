/*
 * Renames a record in two steps that share one submit button. The first submit scans and keeps the
 * planned updates as the result of the `scan` mutation; the next one hands exactly these updates
 * to `renameRecord`. Whether a plan exists decides what a submit does, what the button says and
 * whether the list is shown. Editing the name discards the plan, so updates listed for one name
 * are not applied with another.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { wordOfType } from '#ui/kit/contentKinds.ts'
import { counted } from '#ui/kit/counted.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { validateInternalName } from '#ui/records/checks/internalName.ts'
import { planRename, renameRecord } from './renameRecord.ts'
import type { RenameUpdate } from './renameReferences.ts'

export interface RenameFormProps {
  entityType: string
  entityId: string
  currentName: string
  /** Called once the record has its new name. */
  onRenamed: (newName: string) => void
  /**
   * Called by Cancel, and after a successful rename, then following `onRenamed`.
   */
  onClose: () => void
}

/** Asks for the new name, then lists what will change. Typing another name requires a new scan before the rename. */
export function RenameForm({ entityType, entityId, currentName, onRenamed, onClose }: RenameFormProps) {
  const [newName, setNewName] = useState(currentName)
  // Built anew on each render, so both mutations use the name in the field. The input is read-only
  // while either runs, which keeps that name unchanged until the end.
  const renaming = { entityType, entityId, oldName: currentName, newName }
  const scan = useMutation({ mutationFn: () => planRename(renaming) })
  // Undefined until a scan succeeds. An empty array is a plan too, and truthy, so a record that
  // nothing refers to can still be renamed.
  const plan = scan.data
  const apply = useMutation({
    mutationFn: (updates: readonly RenameUpdate[]) => renameRecord(renaming, updates),
    onSuccess: (_, updates) => {
      toast.success(`Renamed to "${newName}" and updated ${updates.length} reference(s).`)
      onRenamed(newName)
      onClose()
    },
    // The plan outlives a failed rename, so the form stays open and the next submit tries the same
    // updates again. A failed scan shows its message at the field instead.
    onError: error => toast.error(`Rename failed: ${error.message || 'Unknown error'}`),
  })

  const rule = validateInternalName(newName)
  // An empty field shows no rule error, only a name that was typed and breaks the rule.
  const broken = newName && !rule.ok ? rule.error : undefined
  // False at first, because the field opens with the current name.
  const canScan = rule.ok && newName !== currentName
  const isBusy = scan.isPending || apply.isPending

  return (
    <form
      className="grid gap-4"
      onSubmit={event => {
        // Otherwise the browser would submit the form itself and reload the page.
        event.preventDefault()
        if (plan) apply.mutate(plan)
        else scan.mutate()
      }}
    >
      <Notice tone="warning">
        Renaming updates references across the project. Scan first to see what will change.
      </Notice>
      <Field
        label="New Internal Name"
        error={scan.error?.message ?? broken}
        note={canScan && !plan && 'Click "Scan References" to preview what will be updated.'}
      >
        <Input
          placeholder="New_Name"
          className="font-mono"
          value={newName}
          readOnly={isBusy}
          onChange={name => {
            setNewName(name)
            // Clears the plan as well as the message of a failed scan, so the next submit scans
            // again.
            scan.reset()
          }}
        />
      </Field>
      {plan && <PlannedUpdates updates={plan} />}
      <footer className="tm-row justify-end">
        <Button onClick={onClose}>Cancel</Button>
        <WorkButton working={isBusy} type="submit" variant="primary" disabled={!canScan}>
          {plan ? applyLabel(plan.length, apply.isPending) : scan.isPending ? 'Scanning...' : 'Scan References'}
        </WorkButton>
      </footer>
    </form>
  )
}

const applyLabel = (references: number, isApplying: boolean) =>
  isApplying ? 'Applying...' : `Rename & Update ${counted(references, 'Reference')}`

/**
 * Shown only once there is a plan, so an empty list means that the scan found nothing, not that it
 * has yet to run.
 */
const PlannedUpdates = ({ updates }: { updates: readonly RenameUpdate[] }) =>
  updates.length === 0 ? (
    <Notice tone="success">No other entities reference this name. Safe to rename.</Notice>
  ) : (
    <section aria-label="Planned updates" className="grid gap-2">
      <h3 className="font-semibold">Will be updated automatically ({updates.length}):</h3>
      {/* Can have the focus, so that it can be scrolled by keyboard. */}
      <ul tabIndex={0} className="grid max-h-64 gap-2 overflow-auto">
        {updates.map(({ entityType, label }, index) => (
          <li key={index} className="flex items-start gap-2 rounded-lg border border-line px-3 py-2">
            <StatusPill className="mt-0.5">{wordOfType(entityType)}</StatusPill>
            <span className="min-w-0 break-words">{label}</span>
          </li>
        ))}
      </ul>
    </section>
  )
