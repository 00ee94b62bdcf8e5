/*
 * Asks for the name of a new layout and closes once the layout is stored.
 */
import { useState } from 'react'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'

interface CreateLayoutDialogProps {
  suggestedName: string
  /** Returns whether the layout was stored. */
  onCreate: (name: string) => Promise<boolean>
  onClose: () => void
}

export function CreateLayoutDialog({ suggestedName, onCreate, onClose }: CreateLayoutDialogProps) {
  // The suggestion is only read when the dialog mounts. Later changes to it don't overwrite typed
  // text.
  const [name, setName] = useState(suggestedName)
  const create = async () => {
    // A blank name falls back to the suggestion. If onCreate returns false, the dialog stays open
    // with the typed name.
    if (await onCreate(name.trim() || suggestedName)) onClose()
  }

  return (
    <FormDialog title="Create New Layout" submitLabel="Create Layout" onSubmit={() => void create()} onClose={onClose}>
      <Field label="Layout Name" note="Starts with the default widgets — use Customize to change them afterwards.">
        <Input value={name} placeholder={suggestedName} onChange={setName} />
      </Field>
    </FormDialog>
  )
}
