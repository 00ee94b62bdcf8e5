import { type SubmitEvent, useId, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'

interface CreateLayoutDialogProps {
  suggestedName: string
  /** Answers whether the layout was stored. */
  onCreate: (name: string) => Promise<boolean>
  onClose: () => void
}

export function CreateLayoutDialog({ suggestedName, onCreate, onClose }: CreateLayoutDialogProps) {
  const [name, setName] = useState(suggestedName)
  const formId = useId()
  const create = async (event: SubmitEvent) => {
    event.preventDefault()
    if (await onCreate(name)) onClose()
  }

  return (
    <Dialog
      open
      onClose={onClose}
      title="Create New Layout"
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" form={formId} variant="primary">
            Create Layout
          </Button>
        </>
      }
    >
      <form id={formId} onSubmit={event => void create(event)}>
        <Field label="Layout Name" note="Starts with the default widgets — use Customize to change them afterwards.">
          <Input value={name} placeholder={suggestedName} onChange={setName} />
        </Field>
      </form>
    </Dialog>
  )
}
