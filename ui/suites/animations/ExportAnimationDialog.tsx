/*
 * Asks how an animation is to be exported, and then downloads it or writes it into a creation's
 * folder. The outer component holds the choices and finds the linked creation, while the inner one
 * exists only while the dialog is open and runs the export as a mutation. Both ways start from the
 * same file text. A success closes the dialog, and a failure leaves it open with the message.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { download } from '#ui/data/download.ts'
import { EXPORT_MESSAGE_MS, toastExportResult } from '#ui/export/toastExportResult.tsx'
import { EXPORT_FOLDERS } from '#ui/export/write/exportFolders.ts'
import { exportWithContract } from '#ui/export/write/exportWithContract.ts'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { ExportDialog } from '#ui/tools/view/useExportStart.tsx'
import {
  ANIMATION_EXPORT_DESTINATIONS,
  ANIMATION_EXPORT_FORMATS,
  type AnimationExportDestination,
  type AnimationExportFormat,
  animationFile,
} from './animationExport.ts'
import { useLinkedOwner } from './useLinkedOwner.ts'

interface Choices {
  /**
   * Format and destination are independent here: a destination of "creations" stays stored while
   * JSON is chosen, but has an effect only for PFX.
   */
  format: AnimationExportFormat
  destination: AnimationExportDestination
  hasMetadata: boolean
  /** The folder name for an animation that is linked to no other creation. */
  typedFolder: string
}

const FIRST: Choices = { format: 'pfx', destination: 'download', hasMetadata: true, typedFolder: '' }

/**
 * Falls back to the first row for an unknown value. The result is undefined only for an empty
 * list.
 */
const findIn = <Row extends { value: string }>(rows: readonly Row[], value: string) =>
  rows.find(row => row.value === value) ?? rows[0]

/** Says where a downloaded file is, and that this is no way to the server. */
const tellDownload = (filename: string, isPfx: boolean) =>
  toast.success(`${filename} is in your Downloads folder.`, {
    duration: EXPORT_MESSAGE_MS,
    description:
      isPfx && "A deploy doesn't take it from there: for your server, export it to the Custom Creations folder.",
  })

/** Exports an animation as a download, or into the folder of the creation that it is linked to. */
export const ExportAnimationDialog: ExportDialog<AnimationRecord> = ({ record, open, onClose }) => {
  // The choices stay while the dialog is closed, because the next export is mostly like the last.
  const [choices, setChoices] = useState(FIRST)
  // Must stay above the early return, because React needs the same hooks in the same order at each
  // render, whether the dialog is open or not.
  const owner = useLinkedOwner(record)
  // Closing unmounts the inner dialog and with it the state of the mutation, so an old error is
  // gone when the dialog opens again.
  if (!open) return null
  return (
    <OpenDialog
      animation={record}
      linkedFolder={owner ? owner.name || nameOf(owner) : ''}
      choices={choices}
      onChoose={part => setChoices(now => ({ ...now, ...part }))}
      onClose={onClose}
    />
  )
}

interface OpenDialogProps {
  animation: AnimationRecord
  /**
   * Empty if no linked creation was found. The dialog then asks for a folder name.
   */
  linkedFolder: string
  choices: Choices
  onChoose: (part: Partial<Choices>) => void
  onClose: () => void
}

function OpenDialog({ animation, linkedFolder, choices, onChoose, onClose }: OpenDialogProps) {
  const { format, destination, hasMetadata, typedFolder } = choices
  const isPfx = format === 'pfx'
  // JSON is always downloaded, whatever destination was chosen before.
  const toCreations = isPfx && destination === 'creations'
  // The folder of a linked creation wins over a typed name. A name of nothing but spaces becomes
  // empty, which blocks the submit button.
  const folder = linkedFolder || typedFolder.trim()
  const { label, type, description } = findIn(ANIMATION_EXPORT_FORMATS, format) ?? ANIMATION_EXPORT_FORMATS[0]
  const run = useMutation({
    mutationFn: async () => {
      // The time is taken when the export runs, not when the dialog opens. Undefined leaves out
      // the metadata altogether.
      const file = animationFile(format, animation, hasMetadata ? new Date().toISOString() : undefined)
      if (!toCreations) {
        // The MIME type comes from the row of the chosen format, so it fits the content.
        download(file.content, file.filename, type)
        return tellDownload(file.filename, isPfx)
      }
      // Adds the section to the file, which tells the export where it belongs below the creation's
      // folder. For the folder "MyCustomPowerset" the stem of the zip name is
      // "MyCustomPowerset_pfx".
      const result = await exportWithContract('AnimationPfx', animation, [{ ...file, section: EXPORT_FOLDERS.pfx }], {
        creationFolderName: folder,
        zipNameStem: `${folder}_pfx`,
      })
      // A failed export comes back as a result and not as an exception. Throwing here makes the
      // mutation fail, so that the dialog stays open and shows the message; an empty message gets
      // a general text.
      if (!result.success) throw new Error(result.message || 'Export failed.')
      toastExportResult(result, written => written.message)
    },
    onSuccess: onClose,
  })

  // Submitting is blocked while an export runs, for a PFX of a record without fields, and for the
  // creations folder without a folder name. JSON needs no fields, because it holds the record as
  // it is. The preview is made without a time, so it lacks the header that the exported file gets
  // when the metadata box is ticked.
  return (
    <FormDialog
      title="Export Animation"
      submitLabel={run.isPending ? 'Exporting...' : toCreations ? 'Save to Custom Creations' : `Download ${label}`}
      canSubmit={!run.isPending && !(isPfx && !animation.fields) && !(toCreations && !folder)}
      onSubmit={() => run.mutate()}
      onClose={onClose}
    >
      <p className="text-muted">Export “{nameOf(animation) || 'animation'}”</p>
      <div className="form-grid">
        <Field label="Format" note={description}>
          <Select value={format} options={ANIMATION_EXPORT_FORMATS} onChange={value => onChoose({ format: value })} />
        </Field>
        {isPfx && (
          <Field label="Destination" note={findIn(ANIMATION_EXPORT_DESTINATIONS, destination)?.description}>
            <Select
              value={destination}
              options={ANIMATION_EXPORT_DESTINATIONS}
              onChange={value => onChoose({ destination: value })}
            />
          </Field>
        )}
      </div>
      {toCreations && linkedFolder && (
        <p>
          Will write to Custom Creations / {linkedFolder} / {EXPORT_FOLDERS.pfx}
        </p>
      )}
      {toCreations && !linkedFolder && (
        <Field
          label="Creation folder name"
          note="This animation isn't linked to a powerset or archetype. Enter a folder name (or link it on the Create Animation page)."
        >
          <Input
            placeholder="e.g. MyCustomPowerset"
            value={typedFolder}
            onChange={name => onChoose({ typedFolder: name })}
          />
        </Field>
      )}
      {isPfx && !animation.fields && (
        <Notice tone="warning">
          This animation doesn&apos;t have PFX fields yet. Re-save it in the editor to populate them.
        </Notice>
      )}
      {isPfx && animation.fields && (
        <pre
          aria-label="Preview"
          tabIndex={0}
          className="max-h-48 overflow-auto rounded-lg border border-line bg-sunken p-3 text-xs"
        >
          {animationFile('pfx', animation).content}
        </pre>
      )}
      <Checkbox
        label="Include export metadata (timestamp, source)"
        checked={hasMetadata}
        onChange={checked => onChoose({ hasMetadata: checked })}
      />
      {run.error && <Notice tone="error">{run.error.message}</Notice>}
    </FormDialog>
  )
}
