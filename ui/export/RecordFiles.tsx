import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { inspectExport } from './checks/inspectExport.ts'

/** The files that a record makes, live, or what keeps them from being made. */
export function RecordFiles({ entityType, record }: { entityType: string; record: object }) {
  const { files, issues } = inspectExport(entityType, record)
  if (files.length > 0) return <FilesPreview files={files} />
  return (
    <Notice tone="warning" title="No files yet">
      {issues[0]?.message}
    </Notice>
  )
}
