import { useMutation } from '@tanstack/react-query'
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { Button } from '#ui/kit/Button.tsx'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { DeleteWithDependenciesDialog } from './DeleteWithDependenciesDialog.tsx'
import { findEntityDependencies } from './entityDependencies.ts'

/** Deletes the record that a page shows, once the user has seen who refers to it. */
export function DeleteRecordButton({ entityType, entity }: { entityType: EntityType; entity: { id: string } }) {
  const navigate = useNavigate()
  const name = nameOf(entity)
  const scan = useMutation({ mutationFn: () => findEntityDependencies(entityType, entity.id, name) })
  const remove = useMutation({
    mutationFn: () => storageManager.remove(entityType, entity.id),
    onSuccess: async () => {
      toast.success(`"${name}" is deleted.`)
      await navigate('/', { replace: true })
      await refreshRecords(entityType)
    },
    onError: error => toast.error(`Not deleted: ${error.message}`),
  })
  return (
    <>
      <Button onClick={() => scan.mutate()}>
        <Trash2 aria-hidden className="text-danger" />
        Delete
      </Button>
      <DeleteWithDependenciesDialog
        open={Boolean(scan.data)}
        onOpenChange={() => scan.reset()}
        entityName={name}
        entityType={entityType}
        dependencies={scan.data ?? []}
        onConfirmDelete={() => remove.mutate()}
        loading={remove.isPending}
      />
    </>
  )
}
