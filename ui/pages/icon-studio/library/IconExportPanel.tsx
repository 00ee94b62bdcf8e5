/*
 * Shows a field for the file name, with a button to copy it and one download button for each size.
 * The name is worked out anew on each render and goes to the copy button and the downloads alike.
 * All sizes share one mutation, so they are all disabled while an export runs.
 */
import { Download } from 'lucide-react'
import { useState } from 'react'
import type { IconDocument } from '#ui/icons/documents/iconDocument.ts'
import { iconFileName } from '#ui/icons/documents/iconFileName.ts'
import { Button } from '#ui/kit/Button.tsx'
import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { type ExportedIcon, ICON_EXPORT_SIZES, useIconExport } from './useIconExport.ts'

/** Replaces characters that disks or definition files don't take, and removes ".png", which is added later. */
const cleanFileName = (name: string) =>
  name
    .trim()
    .replace(/(\.png)+$/i, '')
    .replace(/[^\w.-]+/g, '_')

interface IconExportPanelProps {
  icon: IconDocument
  /**
   * Called when a size is clicked, not while rendering.
   */
  getComposed: ExportedIcon['getComposed']
}

/** Exports the icon as a PNG file. The file name follows the icon's name until the user types another one. */
export function IconExportPanel({ icon, getComposed }: IconExportPanelProps) {
  // Undefined until the user types. An emptied field is '' instead, so it stays empty on screen
  // and doesn't jump back to the suggestion.
  const [typed, setTyped] = useState<string>()
  const { mutate: exportIcon, isPending } = useIconExport()
  const suggested = iconFileName(icon)
  // What the user typed is cleaned only here, so the field still shows it as typed: ' My icon.png
  // ' is exported as 'My_icon'. If nothing is left after cleaning, the suggested name is used.
  const fileName = cleanFileName(typed ?? '') || suggested
  return (
    <div className="grid gap-2">
      <Field
        label="Icon file name"
        help={
          <CopyButton
            text={`${fileName}.png`}
            label="Copy name"
            says={{
              copied: 'Icon name copied to clipboard',
              failed: 'Clipboard unavailable — copy the name manually',
            }}
          />
        }
        note={
          <>
            Paste this into powerset <code>iconName</code> fields.
            {fileName !== suggested && (
              <>
                {' '}
                Records that pick the icon from your library get <code>{suggested}.png</code>.
              </>
            )}
          </>
        }
      >
        <div className="flex items-center gap-1">
          <Input value={typed ?? suggested} onChange={setTyped} />
          <span className="text-muted">.png</span>
        </div>
      </Field>
      <div className="flex gap-1">
        {ICON_EXPORT_SIZES.map(size => (
          <Button
            key={size}
            size="small"
            className="grow"
            disabled={isPending}
            onClick={() => exportIcon({ getComposed, size, fileName })}
          >
            <Download aria-hidden />
            {size}×{size}
          </Button>
        ))}
      </div>
    </div>
  )
}
