import { type ReactNode, useState } from 'react'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'

/** Asks how a record leaves, where it can in several ways. */
export type ExportDialog<R> = (props: { record: R; open: boolean; onClose: () => void }) => ReactNode

/** What a click on the export button does: the files are written, or the kind's own dialog asks first. */
export function useExportStart<R extends object>(kind: ContentKindName, record: R, Dialog?: ExportDialog<R>) {
  const [isAsking, setAsking] = useState(false)
  const ownExport = useRecordExport(kind, record)
  if (!Dialog) return { ...ownExport, dialog: null }
  return {
    isExporting: false,
    startExport: () => setAsking(true),
    startDownload: undefined,
    dialog: <Dialog record={record} open={isAsking} onClose={() => setAsking(false)} />,
  }
}
