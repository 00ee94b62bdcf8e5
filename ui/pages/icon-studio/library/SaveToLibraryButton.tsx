/*
 * Adds the current icon to the library. A click hands the props to a mutation, which asks about a
 * shared file name, draws the icon, stores it with a thumbnail and reports the outcome. The
 * question comes before the drawing, so nothing is drawn or stored if the user goes back to change
 * the name.
 */
import { useMutation } from '@tanstack/react-query'
import { Library } from 'lucide-react'
import { toast } from 'sonner'
import type { IconDocument, IconMode } from '#ui/icons/documents/iconDocument.ts'
import { resizeIconCanvas } from '#ui/icons/drawing/iconCanvas.ts'
import { addIconToLibrary, findIconOfSameFile, pngNameOfEntry } from '#ui/icons/library/iconLibrary.ts'
import { Button } from '#ui/kit/Button.tsx'
import { askUser } from '#ui/kit/dialogs/askUser.ts'
import type { ExportedIcon } from './useIconExport.ts'

/**
 * Used for icons without a name, as in 'Untitled Power Icon'.
 */
const KINDS: Readonly<Record<IconMode, string>> = { power: 'Power', emblem: 'Emblem', inspiration: 'Inspiration' }
const THUMBNAIL_SIZE = 128

interface SaveToLibraryButtonProps {
  icon: IconDocument
  getComposed: ExportedIcon['getComposed']
  onSaved: (icon: IconDocument) => void
}

/** If another saved icon has the same file name, asks the user whether to save all the same. */
async function maySave(icon: IconDocument): Promise<boolean> {
  const other = findIconOfSameFile(icon)
  if (!other) return true
  return askUser({
    title: 'Another icon has this file name',
    description: `“${other.name}” in your library is ${pngNameOfEntry(other)} as well, so powers with either icon show the same picture. Give this one another name, in Latin letters.`,
    confirmLabel: 'Save anyway',
    cancelLabel: 'Change the name',
  })
}

/** Returns undefined if the user wants to change the name first. */
async function save({ icon, getComposed }: SaveToLibraryButtonProps) {
  // Going back is not an error, so it returns undefined and doesn't throw, which would show 'Save
  // failed'.
  if (!(await maySave(icon))) return undefined
  const composed = await getComposed()
  // A null picture doesn't stop the save; the entry then has an empty thumbnail.
  const entry = addIconToLibrary({
    name: icon.name.trim() || `Untitled ${KINDS[icon.mode]} Icon`,
    mode: icon.mode,
    state: icon,
    thumbnail: composed ? resizeIconCanvas(composed, THUMBNAIL_SIZE).toDataURL('image/png') : '',
  })
  // Throwing takes a refused write to onError. The message starts in lower case because it follows
  // 'Save failed: '.
  if (!entry) throw new Error('the local storage write failed. Delete something you no longer need, then save again.')
  return entry
}

export function SaveToLibraryButton(props: SaveToLibraryButtonProps) {
  const { mutate, isPending } = useMutation({
    mutationFn: save,
    // The icon comes from the mutation's variables, so it is the one that was saved, even if the
    // props have changed since the click.
    onSuccess: (entry, { icon }) => {
      if (!entry) return
      toast.success(`Saved “${entry.name}” to the Icon Library`)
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
