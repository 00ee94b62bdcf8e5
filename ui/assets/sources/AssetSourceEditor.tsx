/*
 * Shows the form for a draft that the caller owns. Each edit hands a whole new source to
 * `onChange`, and nothing is stored until the form is submitted, when a cleaned copy goes to
 * `onSave`. Browsing only fills in the path of the draft, so the user still has to save it.
 */
import { FolderOpen } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { PathInput } from '#ui/kit/form/PathInput.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { reportFailure, submitting } from '#ui/kit/reportFailure.ts'
import type { AssetSource } from './assetSource.ts'
import { ASSET_SOURCE_TYPES, getAssetSourceTypeInfo } from './assetSourceTypes.ts'
import { usePathPicker } from './usePathPicker.tsx'

interface AssetSourceEditorProps {
  source: AssetSource
  /**
   * Decides the text of the submit button, and whether there is a cancel button and focus on the
   * label at the start.
   */
  isNew: boolean
  onChange: (source: AssetSource) => void
  onSave: (source: AssetSource) => void
  onCancel: () => void
}

const TYPE_OPTIONS = ASSET_SOURCE_TYPES.map(({ id, label }) => ({ value: id, label }))

/** The form of one source, new or stored. */
export function AssetSourceEditor({ source, isNew, onChange, onSave, onCancel }: AssetSourceEditorProps) {
  // `chooser` has to be rendered below: for a PIGG library, the picker waits for an answer from
  // that dialog.
  const { pickAssetSourcePath, chooser } = usePathPicker()
  const { description, label: typeLabel } = getAssetSourceTypeInfo(source.sourceType)

  const browse = reportFailure('Path picker failed', async () => {
    const path = await pickAssetSourcePath(source.sourceType)
    // No path means that the user backed out, so the draft keeps the one it has.
    if (path) onChange({ ...source, path })
  })

  const save = reportFailure('Asset source not saved', () => {
    const path = source.path.trim()
    // A path of spaces counts as missing. An empty label is replaced by one made from the type,
    // such as "GEO Library Source"; this happens only on saving, so the field can be empty while
    // the user types.
    if (path) onSave({ ...source, path, label: source.label.trim() || `${typeLabel} Source` })
    else toast.error('Path is required.')
  })

  return (
    <form className="grid gap-4 rounded-xl border border-line bg-sunken/50 p-4" onSubmit={submitting(save)}>
      <div className="form-grid">
        <Field label="Label">
          <Input
            autoFocus={!isNew}
            placeholder="e.g. Game Client Assets"
            value={source.label}
            onChange={label => onChange({ ...source, label })}
          />
        </Field>
        <Field label="Source Type" note={description}>
          <Select
            placeholder="Choose source type"
            value={source.sourceType}
            options={TYPE_OPTIONS}
            onChange={sourceType => onChange({ ...source, sourceType })}
          />
        </Field>
      </div>
      <div className="flex items-end gap-2">
        <Field label="Path" className="flex-1">
          <PathInput
            placeholder="C:\Games\City of Heroes\data"
            value={source.path}
            onChange={path => onChange({ ...source, path })}
          />
        </Field>
        <Button onClick={() => void browse()}>
          <FolderOpen />
          Browse
        </Button>
      </div>
      <div className="tm-row">
        <Button type="submit" variant="primary">
          {isNew ? 'Add Source' : 'Update Source'}
        </Button>
        {!isNew && <Button onClick={onCancel}>Cancel Edit</Button>}
      </div>
      {chooser}
    </form>
  )
}
