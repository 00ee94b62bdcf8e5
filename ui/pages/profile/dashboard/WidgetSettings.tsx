/*
 * Shows a button that opens a dialog for the number of rows of a widget. The dialog is mounted
 * only while it is open, so each opening starts from the current maxItems, and closing without
 * saving drops what was entered.
 */
import { Settings } from 'lucide-react'
import { useState } from 'react'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { NumberInput } from '#ui/kit/form/NumberInput.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'

const LEAST = 1
const MOST = 10

interface WidgetSettingsProps {
  label: string
  maxItems: number
  onSave: (maxItems: number) => void
}

/** Lets the user set how many rows a widget shows. */
export function WidgetSettings(props: WidgetSettingsProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <IconButton size="small" label={`${props.label} Settings`} onClick={() => setOpen(true)}>
        <Settings aria-hidden />
      </IconButton>
      {isOpen && <SettingsDialog {...props} onClose={() => setOpen(false)} />}
    </>
  )
}

function SettingsDialog({ label, maxItems, onSave, onClose }: WidgetSettingsProps & { onClose: () => void }) {
  const [count, setCount] = useState(maxItems)
  const save = () => {
    // Limits the number before it leaves the dialog: 25 is saved as 10, and 0 as 1. A stored 0
    // would count as no number and show the default five rows.
    onSave(Math.min(MOST, Math.max(LEAST, count)))
    onClose()
  }

  return (
    <FormDialog title={`${label} Settings`} submitLabel="Save" onSubmit={save} onClose={onClose}>
      <Field label="Items to Display">
        <NumberInput whole emptyAs={LEAST} min={LEAST} max={MOST} value={count} onChange={setCount} />
      </Field>
    </FormDialog>
  )
}
