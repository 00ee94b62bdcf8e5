import { useMutation } from '@tanstack/react-query'
import { Library } from 'lucide-react'
import { toast } from 'sonner'
import type { IconDocument, IconMode } from '#ui/icons/documents/iconDocument.ts'
import { resizeIconCanvas } from '#ui/icons/drawing/iconCanvas.ts'
import { addIconToLibrary } from '#ui/icons/library/iconLibrary.ts'
import { Button } from '#ui/kit/Button.tsx'
import type { ExportedIcon } from './useIconExport.ts'

const KINDS: Readonly<Record<IconMode, string>> = { power: 'Power', emblem: 'Emblem', inspiration: 'Inspiration' }
const THUMBNAIL_SIZE = 128

interface SaveToLibraryButtonProps {
  icon: IconDocument
  getComposed: ExportedIcon['getComposed']
  onSaved: (icon: IconDocument) => void
}

async function save({ icon, getComposed }: SaveToLibraryButtonProps) {
  const composed = await getComposed()
  const entry = addIconToLibrary({
    name: icon.name.trim() || `Untitled ${KINDS[icon.mode]} Icon`,
    mode: icon.mode,
    state: icon,
    thumbnail: composed ? resizeIconCanvas(composed, THUMBNAIL_SIZE).toDataURL('image/png') : '',
  })
  if (!entry) throw new Error('the local storage write failed. Delete something you no longer need, then save again.')
  return entry
}

export function SaveToLibraryButton(props: SaveToLibraryButtonProps) {
  const { mutate, isPending } = useMutation({
    mutationFn: save,
    onSuccess: ({ name }, { icon }) => {
      toast.success(`Saved “${name}” to the Icon Library`)
      props.onSaved(icon)
    },
    onError: error => void toast.error(`Save failed: ${error.message}`),
  })
  return (
    <Button variant="primary" className="w-full" disabled={isPending} onClick={() => mutate(props)}>
      <Library aria-hidden />
      {isPending ? 'Saving…' : 'Save to Icon Library'}
    </Button>
  )
}
