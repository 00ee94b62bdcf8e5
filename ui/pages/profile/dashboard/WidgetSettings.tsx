import { Settings } from 'lucide-react'
import { type SubmitEvent, useId, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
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

/** How many rows a widget shows. */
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
  const formId = useId()
  const save = (event: SubmitEvent) => {
    event.preventDefault()
    onSave(Math.min(MOST, Math.max(LEAST, count)))
    onClose()
  }

  return (
    <Dialog
      open
      onClose={onClose}
      title={`${label} Settings`}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" form={formId} variant="primary">
            Save
          </Button>
        </>
      }
    >
      <form noValidate id={formId} onSubmit={save}>
        <Field label="Items to Display">
          <NumberInput whole emptyAs={LEAST} min={LEAST} max={MOST} value={count} onChange={setCount} />
        </Field>
      </form>
    </Dialog>
  )
}
