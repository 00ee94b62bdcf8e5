/*
 * Shows the template form for a record and stores the user's words together with that record as a
 * new template. Cancelling and a successful save both end in onDone, while a failed save leaves
 * the form open with its input.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { SavedTemplate } from '#ui/records/savedTemplate.ts'
import { SaveTemplateForm } from './SaveTemplateForm.tsx'

interface NewTemplateProps {
  entityType: string
  /** The content of the form. */
  record: object
  onDone: () => void
}

/** Saves the record of a form as a template, under a name that the user gives it. */
export function NewTemplate({ entityType, record, onDone }: NewTemplateProps) {
  const save = useMutation({
    // The template arrives here without the form's version note, which is taken out before mutate
    // is called.
    mutationFn: (template: SavedTemplate) => storageManager.create('Template', template),
    onSuccess: () => {
      // Not awaited, so the message and onDone do not wait for the refreshed list.
      void refreshRecords('Template')
      toast.success('Template saved successfully!')
      onDone()
    },
    onError: error => toast.error(`Failed to save template: ${error.message || 'Unknown error'}`),
  })

  return (
    <SaveTemplateForm
      entityType={entityType}
      defaultName={nameOf(record)}
      isLoading={save.isPending}
      onCancel={onDone}
      onSave={({ versionNote: _note, ...words }) =>
        save.mutate({ ...words, templateData: record, usageCount: 0, ratings: [] })
      }
    />
  )
}
