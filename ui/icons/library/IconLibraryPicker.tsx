/*
 * Lets the user choose one of the saved icons and hands its PNG file name to the caller. A click
 * on the button reads the library and opens the dialog with that list; choosing an icon reports
 * its name and closes the dialog again.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { type IconLibraryEntry, listIconLibrary, pngNameOfEntry } from './iconLibrary.ts'
import { LibraryThumbnail } from './LibraryThumbnail.tsx'
import { PngNote } from './PngNote.tsx'

interface IconLibraryPickerProps {
  /** Called with the file name of the chosen icon. */
  onPick: (fileName: string) => void
  triggerLabel?: string
}

/** A button that offers the saved icons; hand it to a form row as its `picker`. */
export function IconLibraryPicker({ onPick, triggerLabel = 'Browse Icon Studio Library' }: IconLibraryPickerProps) {
  // Also tells whether the dialog is open: undefined means closed, while an empty list means open
  // with nothing to choose. Because the list is read at each click, icons saved since the last
  // time appear.
  const [entries, setEntries] = useState<readonly IconLibraryEntry[]>()
  const close = () => setEntries(undefined)
  return (
    <>
      <Button onClick={() => setEntries(listIconLibrary())}>
        <Image aria-hidden />
        {triggerLabel}
      </Button>
      <Dialog open={entries !== undefined} onClose={close} title="Pick an icon from your Icon Studio library">
        {entries?.length === 0 ? (
          <p className="text-muted">
            No saved icons yet. Compose one in the Icon Studio, save it to the library, then pick it here.
          </p>
        ) : (
          <ul className="tm-icon-choices">
            {entries?.map(entry => (
              <li key={entry.id}>
                <button
                  type="button"
                  title={entry.name}
                  onClick={() => {
                    // The file name is worked out from the stored document, not from the label
                    // shown here, and it is the name by which records refer to the icon.
                    onPick(pngNameOfEntry(entry))
                    close()
                  }}
                >
                  <LibraryThumbnail entry={entry} />
                  <span>{entry.name}</span>
                </button>
              </li>
            ))}
          </ul>
        )}
        <PngNote />
      </Dialog>
    </>
  )
}
