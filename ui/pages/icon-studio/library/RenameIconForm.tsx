/*
 * Edits a saved icon's name in a small form. The draft stays in local state until it is submitted,
 * and the form closes after every submit, whether the name was stored, refused or left alone.
 */
import { Check, X } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { type IconLibraryEntry, renameLibraryIcon } from '#ui/icons/library/iconLibrary.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'

interface RenameIconFormProps {
  entry: IconLibraryEntry
  onClose: () => void
}

export function RenameIconForm({ entry, onClose }: RenameIconFormProps) {
  const [name, setName] = useState(entry.name)

  const rename = () => {
    const wanted = name.trim()
    // A blank or unchanged name is dropped without a message: 'Fire ' for 'Fire' is trimmed to the
    // same name and writes nothing.
    if (wanted && wanted !== entry.name) {
      if (renameLibraryIcon(entry.id, wanted)) toast.success('Icon renamed')
      else toast.error('Rename failed')
    }
    onClose()
  }

  return (
    <form
      className="flex gap-1"
      onSubmit={event => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault()
        rename()
      }}
      onKeyDown={event => event.key === 'Escape' && onClose()}
    >
      <Input
        aria-label="Icon name"
        autoFocus
        value={name}
        onFocus={event => event.target.select()}
        onChange={setName}
      />
      <IconButton type="submit" label="Confirm">
        <Check aria-hidden />
      </IconButton>
      <IconButton label="Cancel" onClick={onClose}>
        <X aria-hidden />
      </IconButton>
    </form>
  )
}
