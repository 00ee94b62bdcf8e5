/*
 * Shows a delete button that first looks for records referring to the entity and deletes only once
 * the user confirms in the dialog. Two mutations hold all the state: the result of the scan both
 * opens the dialog and fills it, and the removal drives its loading state.
 */
import { useMutation } from '@tanstack/react-query'
import { Trash2 } from 'lucide-react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { hasDeployed } from '#ui/data/lastDeploy.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { Button } from '#ui/kit/Button.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { DeleteWithDependenciesDialog } from './DeleteWithDependenciesDialog.tsx'
import { findEntityDependencies } from './entityDependencies.ts'

interface DeleteRecordButtonProps {
  entityType: EntityType
  entity: { id: string }
  /** Shows only the icon, for lists. */
  isSmall?: boolean
  /** Called after the deletion, before the pages reload their records. */
  onDeleted?: () => unknown
}

/** Deletes a stored record, after showing the user which records refer to it. */
export function DeleteRecordButton({ entityType, entity, isSmall, onDeleted }: DeleteRecordButtonProps) {
  const name = nameOf(entity)
  // Runs on a click, not on rendering, so a list of many buttons scans nothing up front. An empty
  // result is still truthy, so the dialog also opens when nothing refers to the record; resetting
  // the scan makes the data undefined and closes it.
  const scan = useMutation({ mutationFn: () => findEntityDependencies(entityType, entity.id) })
  const remove = useMutation({
    mutationFn: () => storageManager.remove(entityType, entity.id),
    onSuccess: async () => {
      toast.success(`"${name}" is deleted.`, {
        description:
          hasDeployed() &&
          'It may still be on your server. To take it out there too, export something else, then deploy.',
      })
      // Awaited, so a callback that returns a promise holds back the refresh until it is done.
      await onDeleted?.()
      await refreshRecords(entityType)
    },
    // The scan's data is left alone, so after a failed removal the dialog stays open and the user
    // can try again.
    onError: error => toast.error(`Not deleted: ${error.message}`),
  })
  const ask = () => scan.mutate()
  return (
    <>
      {isSmall ? (
        <IconButton label={`Delete ${name}`} onClick={ask}>
          <Trash2 aria-hidden />
        </IconButton>
      ) : (
        <Button onClick={ask}>
          <Trash2 aria-hidden className="text-danger" />
          Delete
        </Button>
      )}
      <DeleteWithDependenciesDialog
        open={Boolean(scan.data)}
        onOpenChange={() => scan.reset()}
        entityName={name}
        entityType={entityType}
        dependencies={scan.data ?? []}
        onConfirmDelete={() => remove.mutate()}
        loading={remove.isPending}
        isLostForGood={mechanicFromRecord(entity) !== undefined}
      />
    </>
  )
}
