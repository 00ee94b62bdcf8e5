/*
 * Runs a dialog with two stages over one form: the first asks for a name alone, the second also
 * shows the record's own fields. The name, the edited variant and the stage are local state, and a
 * submit at either stage starts the same mutation, which hands the chosen source record and the
 * typed name to duplicateRecord. Success closes the dialog, while a failure leaves it open with
 * everything that was entered.
 */
import { useMutation } from '@tanstack/react-query'
import { CopyPlus, PencilLine } from 'lucide-react'
import { useId, useState } from 'react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import type { FormRows } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { submitting } from '#ui/kit/reportFailure.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { nameOf } from '#ui/records/recordNames.ts'
import { followOwnNames } from '../rename/renameReferences.ts'
import { duplicateRecord } from './duplicateRecord.ts'

interface DuplicateEntityDialogProps<R extends object> {
  entityType: ContentKindName
  entity: R
  /** The fields, beside the name, that can be changed before the copy is made. */
  rows: FormRows<R>
  onClose: () => void
}

/** Asks for the name of a copy and, if the user wants, for other changes to it. */
export function DuplicateEntityDialog<R extends object>({
  entityType,
  entity,
  rows,
  onClose,
}: DuplicateEntityDialogProps<R>) {
  const { word } = CONTENT_KINDS[entityType]
  const [name, setName] = useState('')
  // Takes the entity as its starting value on the first render only, so a different entity passed
  // in later does not reach the fields. The edits stay here when the user goes back to the first
  // stage and are shown again on return.
  const [variant, setVariant] = useState(entity)
  const [isModifying, setModifying] = useState(false)
  const create = useMutation({
    // The stage decides what is copied. After "Back" the edits still exist in the variant, but the
    // unchanged entity is used, so a quick duplicate never carries them.
    mutationFn: () =>
      duplicateRecord(
        entityType,
        isModifying ? followOwnNames({ entityType, before: entity, after: variant }) : entity,
        name,
      ),
    onSuccess: () => {
      // Shows the name as it was typed. The stored internal name can differ, as "Ember Blast!"
      // becomes Ember_Blast for a powerset.
      toast.success(`"${name}" is stored beside "${nameOf(entity)}".`)
      onClose()
    },
    onError: error => toast.error(`Not duplicated: ${error.message}`),
  })
  // Blank names must be stopped here: duplicateRecord treats a name of spaces as typed, and an
  // empty one as a request for an automatic name.
  const isNameless = name.trim() === ''
  // The submit button is handed to the dialog's actions, outside the form element, so only this id
  // ties the two together.
  const formId = useId()
  const createButton = (
    <WorkButton
      icon={CopyPlus}
      working={create.isPending}
      variant="primary"
      disabled={isNameless}
      type="submit"
      form={formId}
    >
      {create.isPending ? 'Creating...' : isModifying ? 'Create Duplicate' : 'Quick Duplicate'}
    </WorkButton>
  )

  return (
    <Dialog
      open
      onClose={onClose}
      title={isModifying ? 'Modify Duplicate' : `Duplicate ${word}`}
      description={
        isModifying ? `Customize your ${word} variant before creating` : `Create a copy of "${nameOf(entity)}"`
      }
      actions={
        isModifying ? (
          <>
            <Button onClick={() => setModifying(false)}>Back</Button>
            {createButton}
          </>
        ) : (
          <>
            <Button onClick={onClose}>Cancel</Button>
            <Button disabled={isNameless} onClick={() => setModifying(true)}>
              <PencilLine aria-hidden />
              Modify & Create
            </Button>
            {createButton}
          </>
        )
      }
    >
      <form noValidate id={formId} className="grid gap-4" onSubmit={submitting(async () => create.mutate())}>
        <Field
          label={isModifying ? 'Name' : 'New Name'}
          note={isNameless && 'Enter a name or select a suggested variant to continue'}
        >
          <Input value={name} placeholder={`${nameOf(entity)} (Copy)`} onChange={setName} />
        </Field>
        {isModifying && (
          <RecordForm rows={rows} record={variant} onChange={setVariant} isExpert issues={[]} entityType={entityType} />
        )}
      </form>
    </Dialog>
  )
}
