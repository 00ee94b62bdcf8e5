import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { SAVING } from '#ui/data/queryCache.ts'
import { wasCancelled } from '#ui/data/saveFile.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { storedTextOf } from '#ui/export/storedText.ts'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { saveEditedRecord } from './editedRecords.ts'
import type { EditedKind, EditedRecord, EditedRecords, EditorSuite } from './editorSuite.ts'
import { findTakenName } from './useTakenName.ts'

interface SavedForm<R, Stored> {
  record: R
  /** The record before the form changed it. */
  stored: R
  files: readonly ExportFile[]
  /** Whether the record has no errors: some kinds can be saved with them. */
  canBeExported: boolean
  versionNote: string
  /** Runs after the save, before the form closes, and tells the user itself how it went. */
  next: ((stored: Stored) => Promise<void>) | undefined
}

/** Stores the record of a form, with the text of its files for the kinds that store it. */
export function useRecordSave<T extends EditedKind>(
  suite: EditorSuite<T>,
  id: string | null,
  onSaved: (stored: EditedRecord<T>, form: EditedRecords[T]) => void,
) {
  const { kind, whenStored = record => record, afterFirstSave } = suite
  const { storedAs } = CONTENT_KINDS[kind]
  return useMutation({
    ...SAVING,
    // The other checks have run before: each has a message of its own.
    mutationFn: async (edited: SavedForm<EditedRecords[T], EditedRecord<T>>) => {
      const { record, files, versionNote, next } = edited
      // Another record may have been stored under the name since the form read the others.
      const [taken] = findTakenName(suite, { id, ...edited }, await storageManager.list(storedAs))
      if (taken) {
        void refreshRecords(storedAs)
        throw new Error(taken.message)
      }
      const form = { ...whenStored(record), versionNote, ...storedTextOf(kind, files) }
      const stored = await saveEditedRecord(kind, form, id, { entityName: nameOf(record), summary: versionNote })
      await next?.(stored)
      return stored
    },
    onSuccess: (stored, { record, stored: start, canBeExported, next }) => {
      const rest = canBeExported
        ? 'Export it to put its files into a folder.'
        : 'It can be exported once its faults are mended.'
      if (!next) toast.success(`"${nameOf(stored)}" is saved. ${rest}`)
      if (!id) afterFirstSave?.(start)
      onSaved(stored, record)
    },
    // A user who has cancelled the save knows that nothing was saved.
    onError: error => wasCancelled(error) || toast.error(`Not saved: ${error.message}`),
  })
}
