/*
 * Asks for a name and an optional description and stores them with the current search terms as a
 * SavedSearch record. The dialog keeps only the two texts; the terms come from the caller, which
 * also decides when the dialog is shown.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import type { SearchTerms } from './runSearch.ts'

interface SaveSearchDialogProps {
  terms: SearchTerms
  onClose: () => void
}

/** Saves the current search under a name. */
export function SaveSearchDialog({ terms, onClose }: SaveSearchDialogProps) {
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  // While this is pending the submit button is disabled, so a second click can't create a
  // duplicate.
  const save = useMutation({
    mutationFn: () => storageManager.create('SavedSearch', { name, description, ...terms }),
    onError: error => toast.error('Failed to save search', { description: error.message }),
    // Closes before the refresh, so the user needn't wait for the list. After a failure the dialog
    // stays open with the typed text intact.
    async onSuccess() {
      onClose()
      await refreshRecords('SavedSearch')
    },
  })

  return (
    <FormDialog
      title="Save Current Search"
      submitLabel={save.isPending ? 'Saving...' : 'Save Search'}
      canSubmit={name.trim() !== '' && !save.isPending}
      onSubmit={save.mutate}
      onClose={onClose}
    >
      <Field label="Search Name">
        <Input value={name} placeholder="e.g., All Fire Animations" onChange={setName} />
      </Field>
      <Field label="Description (Optional)">
        <Input value={description} placeholder="What does this search find..." onChange={setDescription} />
      </Field>
    </FormDialog>
  )
}
