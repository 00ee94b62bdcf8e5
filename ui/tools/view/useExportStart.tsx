import { useMutation } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import type { ExportWay } from '#ui/export/exportWays.ts'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import type { ContentKindName } from '#ui/kit/contentKinds.ts'

/** Asks how to export a record, if there are several ways. */
export type ExportDialog<R> = (props: { record: R; open: boolean; onClose: () => void }) => ReactNode

interface OwnWays<R> {
  ExportDialog?: ExportDialog<R>
  exportOwn?: (record: R, way: ExportWay) => Promise<void>
}

/** Starts an export: with `exportOwn` or the `ExportDialog` if the kind has one, otherwise by writing the files. */
export function useExportStart<R extends object>(
  kind: ContentKindName,
  record: R,
  { ExportDialog: Dialog, exportOwn }: OwnWays<R>,
) {
  const [isAsking, setAsking] = useState(false)
  const files = useRecordExport(kind, record)
  const own = useMutation({ mutationFn: async (way: ExportWay) => exportOwn?.(record, way) })
  if (exportOwn) return { isExporting: own.isPending, startExport: own.mutate, startDownload: undefined, dialog: null }
  if (!Dialog) return { ...files, dialog: null }
  return {
    isExporting: false,
    startExport: () => setAsking(true),
    startDownload: undefined,
    dialog: <Dialog record={record} open={isAsking} onClose={() => setAsking(false)} />,
  }
}
