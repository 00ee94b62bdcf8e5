import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { inspectExport } from './checks/inspectExport.ts'

interface MadeFilesProps {
  files: readonly ExportFile[]
  issues: readonly { message: string }[]
}

/** Shows the files of a record while it is edited, or the first reason why there are none. */
export function MadeFiles({ files, issues }: MadeFilesProps) {
  if (files.length > 0) return <FilesPreview files={files} />
  return (
    <Notice tone="warning" title="No files yet">
      {issues[0]?.message}
    </Notice>
  )
}

export const RecordFiles = ({ entityType, record }: { entityType: string; record: object }) => (
  <MadeFiles {...inspectExport(entityType, record)} />
)
