import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { saveRecord } from '#ui/data/saveRecord.ts'
import { storedTextOf } from '#ui/export/storedText.ts'
import type { EntityRecord, EntityRecords } from '#ui/records/entityRecord.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { EditedKind, EditorSuite } from './editorSuite.ts'

interface SavedForm<R> {
  record: R
  files: readonly ExportFile[]
  versionNote: string
}

/** Stores the record of a form, with what its kind keeps of its files. */
export function useRecordSave<T extends EditedKind>(
  { kind, whenStored = record => record }: EditorSuite<T>,
  id: string | null,
  onSaved: (stored: EntityRecord<T>, form: EntityRecords[T]) => void,
) {
  return useMutation({
    // The form has been through its checks before, each with words of its own.
    mutationFn: ({ record, files, versionNote }: SavedForm<EntityRecords[T]>) =>
      saveRecord(
        { entityType: kind, check: () => [] },
        { ...whenStored(record), versionNote, ...storedTextOf(kind, files) },
        id,
        {
          entityName: nameOf(record),
          summary: versionNote,
        },
      ),
    onSuccess: (stored, { record }) => {
      toast.success(`"${nameOf(stored)}" is saved. Export it to put its files into a folder.`)
      onSaved(stored, record)
    },
    onError: error => toast.error(`Not saved: ${error.message}`),
  })
}
