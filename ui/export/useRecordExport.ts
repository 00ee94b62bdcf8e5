import { useMutation } from '@tanstack/react-query'
import { download } from '#ui/data/download.ts'
import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { inspectExport } from './checks/inspectExport.ts'
import type { ExportWay } from './exportWays.ts'
import { inUsualWords, toastExportResult } from './toastExportResult.tsx'
import { EXPORT_FOLDERS } from './write/exportFolders.ts'
import { buildZipNameStem } from './write/exportNames.ts'
import { exportWithContract } from './write/exportWithContract.ts'

/** Gives string tables their own folder. Definitions go to the first folder in the contract of their suite. */
export const withSection = (file: ExportFile): ExportFile =>
  file.filename.endsWith('.ms') ? { section: EXPORT_FOLDERS.strings, ...file } : file

/** The only file of a record, if there is just one and it needs no merging. It can also be downloaded by itself. */
export function wholeFileOf(kind: ContentKindName, record: object): ExportFile | undefined {
  const [file, ...others] = inspectExport(kind, record).files
  return others.length > 0 || file?.isFragment ? undefined : file
}

interface ExportedForm {
  /** The id of the stored record, if the record of the form doesn't have it. */
  id?: string | null
  /** The files to export, if the page makes them from more than this record. */
  files?: readonly ExportFile[]
}

/** Exports a record, stored or not. Call `startExport` right after a click, or the browser shows no folder picker. */
export function useRecordExport(kind: ContentKindName, record: object, { id, files }: ExportedForm = {}) {
  const { contract, archive } = CONTENT_KINDS[kind]
  const run = useMutation({
    mutationFn: ({ asksForFolder }: ExportWay) =>
      exportWithContract(
        contract,
        id ? { ...record, id } : record,
        (files ?? inspectExport(kind, record).files).map(withSection),
        {
          forceDirectoryPicker: asksForFolder,
          ...(archive && {
            zipNameStem: typeof archive === 'function' ? archive(record) : buildZipNameStem(archive, record),
          }),
        },
      ),
    onSuccess: (result, way) => toastExportResult(result, inUsualWords(way)),
  })
  return {
    isExporting: run.isPending,
    startExport: run.mutate,
    startDownload: () => {
      const file = wholeFileOf(kind, record)
      if (file) download(file.content, file.filename, 'text/plain')
    },
  }
}
