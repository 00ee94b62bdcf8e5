import { useMutation } from '@tanstack/react-query'
import { type SubmitEvent, useId, useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { savedSearchRepository } from '#ui/data/repositories.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import type { SearchTerms } from './runSearch.ts'

interface SaveSearchDialogProps {
  open: boolean
  terms: SearchTerms
  onClose: () => void
}

/** Keeps the search as it stands under a name. What is typed here stays until it is saved. */
export function SaveSearchDialog({ open, terms, onClose }: SaveSearchDialogProps) {
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  const formId = useId()
  const save = useMutation({
    mutationFn: () => savedSearchRepository.create({ name, description, ...terms }),
    onError: error => toast.error('Failed to save search', { description: error.message }),
    async onSuccess() {
      setName('')
      setDescription('')
      onClose()
      await refreshRecords('SavedSearch')
    },
  })
  const submit = (event: SubmitEvent) => {
    event.preventDefault()
    save.mutate()
  }

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title="Save Current Search"
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" form={formId} variant="primary" disabled={!name.trim() || save.isPending}>
            {save.isPending ? 'Saving...' : 'Save Search'}
          </Button>
        </>
      }
    >
      <form id={formId} className="grid gap-4" onSubmit={submit}>
        <Field label="Search Name">
          <Input value={name} placeholder="e.g., All Fire Animations" onChange={setName} />
        </Field>
        <Field label="Description (Optional)">
          <Input value={description} placeholder="What does this search find..." onChange={setDescription} />
        </Field>
      </form>
    </Dialog>
  )
}
