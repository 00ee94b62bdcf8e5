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

/** String tables stand apart from the definitions, which go to the first folder of their suite's contract. */
export const withSection = (file: ExportFile): ExportFile =>
  file.filename.endsWith('.ms') ? { section: EXPORT_FOLDERS.strings, ...file } : file

/** The file of a record that makes no other, and that needs no merging: it can also leave by itself. */
export function wholeFileOf(kind: ContentKindName, record: object): ExportFile | undefined {
  const [file, ...others] = inspectExport(kind, record).files
  return others.length > 0 || file?.isFragment ? undefined : file
}

interface ExportedForm {
  /** Of the stored record, where the form's own doesn't say it. */
  id?: string | null
  /** Those that a page has made of the record and others. */
  files?: readonly ExportFile[]
}

/** Writes the files of a record, stored or not. Start it while the click is fresh, or no folder can be picked. */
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
