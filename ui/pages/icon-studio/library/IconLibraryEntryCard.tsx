/*
 * Shows one saved icon as a card and lets the user load, rename, delete or export it. Renaming and
 * deleting write to the library first and then call onChanged, because the list belongs to the
 * parent and the card only sees the entry it is given. An export draws the icon again from its
 * saved document and doesn't use the thumbnail.
 */
import { Download, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import type { IconMode } from '#ui/icons/documents/iconDocument.ts'
import { iconFileName } from '#ui/icons/documents/iconFileName.ts'
import { loadAndRenderIcon } from '#ui/icons/drawing/useIconComposition.ts'
import {
  deleteLibraryIcon,
  type IconLibraryEntry,
  iconOfEntry,
  listIconLibrary,
  restoreLibraryIcon,
  thumbnailOf,
} from '#ui/icons/library/iconLibrary.ts'
import { LibraryThumbnail } from '#ui/icons/library/LibraryThumbnail.tsx'
import type { IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { Button } from '#ui/kit/Button.tsx'
import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { undoToast } from '#ui/kit/undoToast.ts'
import { RenameIconForm } from './RenameIconForm.tsx'
import { showPngExportNotice } from './showPngExportNotice.ts'
import { useIconExport } from './useIconExport.ts'

/**
 * Being a Record over IconMode, it fails to compile when a mode has no badge.
 */
const ICON_MODE_BADGES: Readonly<Record<IconMode, { label: string; tone: StatusTone }>> = {
  power: { label: 'Power Icon', tone: 'info' },
  emblem: { label: 'Emblem', tone: 'default' },
  inspiration: { label: 'Inspiration', tone: 'default' },
}
const CARD_EXPORT_SIZES = [32, 128]

interface IconLibraryEntryCardProps {
  entry: IconLibraryEntry
  manifest: IconTemplateManifest | null
  onLoad: (entry: IconLibraryEntry) => void
  /**
   * Has to read the library again. Without that, a deleted icon would stay on screen and a renamed
   * one would keep its old name.
   */
  onChanged: () => void
}

export function IconLibraryEntryCard({ entry, manifest, onLoad, onChanged }: IconLibraryEntryCardProps) {
  const [isRenaming, setRenaming] = useState(false)
  // Each card has its own mutation, so an export disables the size buttons of this card only. The
  // hook shows its own success message first. The callback given at the click runs after it, and
  // only if the card is still mounted.
  const { mutate: exportIcon, isPending } = useIconExport()
  const icon = iconOfEntry(entry)
  const fileName = iconFileName(icon)
  const badge = ICON_MODE_BADGES[entry.mode]

  const remove = () => {
    // Must be looked up before the deletion, since afterwards the id isn't found and the result
    // would be -1. For the third icon in the library it is 2, which Undo hands back with the
    // entry.
    const place = listIconLibrary().findIndex(({ id }) => id === entry.id)
    // On failure the handler ends here: there is nothing to undo and no changed list to show.
    if (!deleteLibraryIcon(entry.id)) return void toast.error('Delete failed')
    // This may run long after the card has left the page. It needs only the entry, the place and
    // the parent's callback, which the closure holds, and no state of the card. The list is read
    // again whether or not the icon could be put back.
    undoToast(`Deleted “${entry.name}”`, () => {
      if (!restoreLibraryIcon(entry, place)) toast.error('There is no room for the icon any more.')
      onChanged()
    })
    onChanged()
  }

  return (
    <Panel padding="sm" className="tm-icon-card">
      <article aria-label={entry.name}>
        {thumbnailOf(entry) ? (
          <LibraryThumbnail entry={entry} />
        ) : (
          <span className="tm-icon-thumbnail text-xs">No preview</span>
        )}
        <div>
          {isRenaming ? (
            <RenameIconForm
              entry={entry}
              onClose={() => {
                // The form closes the same way after a rename and after a cancel, so the list is
                // read again in both cases.
                setRenaming(false)
                onChanged()
              }}
            />
          ) : (
            <h3 title={entry.name}>{entry.name}</h3>
          )}
          <p>
            <StatusPill variant={badge.tone}>{badge.label}</StatusPill>
            {entry.updatedAt && new Date(entry.updatedAt).toLocaleDateString()}
          </p>
          <code title={`${fileName}.png`}>{fileName}.png</code>
        </div>
        {!isRenaming && (
          <span className="flex">
            <IconButton label="Rename" size="small" onClick={() => setRenaming(true)}>
              <Pencil aria-hidden />
            </IconButton>
            <IconButton label="Delete" size="small" onClick={remove}>
              <Trash2 aria-hidden />
            </IconButton>
          </span>
        )}
        <footer>
          <Button size="small" variant="primary" onClick={() => onLoad(entry)}>
            Load
          </Button>
          {CARD_EXPORT_SIZES.map(size => (
            <Button
              key={size}
              size="small"
              disabled={isPending}
              onClick={() =>
                exportIcon(
                  { getComposed: () => loadAndRenderIcon(icon, manifest), size, fileName },
                  { onSuccess: showPngExportNotice },
                )
              }
            >
              <Download aria-hidden />
              {size}px
            </Button>
          ))}
          <CopyButton
            text={`${fileName}.png`}
            label="Name"
            says={{ copied: 'Icon name copied to clipboard', failed: 'Clipboard unavailable' }}
          />
        </footer>
      </article>
    </Panel>
  )
}
