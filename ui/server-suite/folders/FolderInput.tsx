/*
 * Renders a labelled text field for a folder path with a browse button beside it. It keeps no
 * state: typed text goes out through onChange, and the button merely calls onBrowse, so the parent
 * has to run the picker and hand the result back as value.
 */
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { PathInput } from '#ui/kit/form/PathInput.tsx'

export interface FolderInputProps {
  label: string
  description?: string
  placeholder?: string
  required?: boolean
  value: string
  onChange: (folder: string) => void
  onBrowse: () => void
  /**
   * While true, the browse button is disabled, so that it can't open a second picker.
   */
  browsing: boolean
}

/** A folder to type, paste or pick. */
export const FolderInput = (props: FolderInputProps) => {
  const { label, description, placeholder, required, value, onChange, onBrowse, browsing } = props
  return (
    <Field label={label} note={description} help={required && <Asterisk />}>
      <div className="flex gap-2">
        <PathInput value={value} placeholder={placeholder} aria-required={required} onChange={onChange} />
        <Button title="Browse for folder" aria-label="Browse for folder" disabled={browsing} onClick={onBrowse}>
          ...
        </Button>
      </div>
    </Field>
  )
}

const Asterisk = () => (
  <span aria-hidden className="text-danger">
    *
  </span>
)
