import { useMutation } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { toast } from 'sonner'
import { saveRecord } from '#ui/data/saveRecord.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { pagePath } from '#ui/kit/pages.ts'
import type { EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { VIEW_PAGE_BY_TYPE } from '../recordPages.ts'

interface SavedForm<R> {
  record: R
  files: readonly ExportFile[]
  versionNote: string
}

const joinFiles = (files: readonly ExportFile[]) =>
  files.map(({ filename, content }) => `// === ${filename} ===\n${content}`).join('\n')

/** Stores the record of a form with its files as they are now, and goes to the page that shows it. */
export function useRecordSave<T extends EntityType>(entityType: T, id: string | null) {
  const navigate = useNavigate()
  return useMutation({
    // The form has been through its checks before, each with words of its own.
    mutationFn: ({ record, files, versionNote }: SavedForm<EntityRecords[T]>) =>
      saveRecord({ entityType, check: () => [] }, { ...record, versionNote, defFileContent: joinFiles(files) }, id, {
        entityName: nameOf(record),
        summary: versionNote,
      }),
    onSuccess: stored => {
      toast.success(`"${nameOf(stored)}" is saved. Export it to put its files into a folder.`)
      // The way back leads to this record, not to an empty form.
      if (!id) void navigate({ search: `?id=${stored.id}` }, { replace: true })
      const page = VIEW_PAGE_BY_TYPE.get(entityType)
      if (page) void navigate(pagePath(`${page}?id=${stored.id}`))
    },
    onError: error => toast.error(`Not saved: ${error.message}`),
  })
}
