import { wasCancelled } from '#ui/data/saveFile.ts'
import { recordExportResult } from '#ui/data/sessionDiagnostics.ts'
import { buildExportContractJson } from '../contracts/contractFile.ts'
import type { ContractOrKey } from '../contracts/contractLookup.ts'
import type { ExportLayout } from '../contracts/suiteContract.ts'
import { sanitizeExportFileName } from './exportNames.ts'
import { DEFAULT_EXPORT_ROOT, getExportRootName } from './exportRoot.ts'
import { buildExportTree, type TreeFile } from './exportTree.ts'
import { NothingWrittenError, writeTreeToDirectory } from './folderExport.ts'
import { forgetExportDirectory, pickExportDirectory } from './folderPicker.ts'
import type { ExportedRecord } from './lastExports.ts'
import { listNamedIcons } from './namedIcons.ts'
import { type GivenFile, prepareExportFiles } from './preparedFiles.ts'
import { HalfWrittenError } from './writeWholly.ts'
import { downloadTreeAsZip } from './zipExport.ts'

interface Written {
  success: true
  fileCount: number
  exportRootName: string
  creationFolderName: string
  message: string
  /** The user's own icons that the files refer to. They are not exported; the user has to copy them. */
  icons: readonly string[]
}

interface ZipNamed {
  method: 'zip'
  zipName: string
}

export type ExportResult =
  /** `isDeclined`: the user was asked, and decided against the export. */
  | { success: false; method: 'none'; fileCount: 0; message: string; isDeclined?: true }
  | { success: false; method: 'error'; fileCount: 0; exportRootName: string; message: string }
  | (Written & { method: 'directory' })
  /** `folderFault`: why the files are not in the folder that the user has picked. The message says so too. */
  | (Written & ZipNamed & { folderFault?: string })

export interface ExportOptions {
  /** The name of the content in the diagnostics. Without a `contract`, it also selects the contract of a suite. */
  entityLabel?: string
  /** The folder of files that name none. */
  defaultSection?: string
  preferDirectory?: boolean
  forceDirectoryPicker?: boolean
  rootFolderName?: string
  creationFolderName?: string
  zipNameStem?: string
  layout?: ExportLayout
  contract?: ContractOrKey
  /** The stored record that the files belong to. Its next export removes what it no longer contains. */
  record?: ExportedRecord
}

/** An export in progress: what is written, and the names that it gets. */
interface Job {
  label: string
  count: number
  tree: readonly TreeFile[]
  record: ExportedRecord | undefined
  isMirror: boolean
  root: string
  creation: string
  zipNameStem: string
  icons: readonly string[]
}

const recordSuccess = (fileCount: number, note: string) =>
  recordExportResult({ status: 'success', fileCount, entityCount: fileCount, note })

async function exportToFolder(job: Job, forcePrompt: boolean): Promise<ExportResult | null> {
  const { label, count, tree, record, isMirror, root, creation, icons } = job
  const folder = await pickExportDirectory({ forcePrompt })
  if (!folder) return null
  try {
    await writeTreeToDirectory(folder, tree, record)
  } catch (error) {
    forgetExportDirectory()
    throw error
  }
  recordSuccess(
    count,
    isMirror
      ? `${label} exported to server bin layout (data/, texts/) under chosen folder.`
      : `${label} exported to ${root}/${creation} via directory access.`,
  )
  return {
    success: true,
    method: 'directory',
    fileCount: count,
    exportRootName: isMirror ? '(bin root)' : root,
    creationFolderName: isMirror ? '—' : creation,
    icons,
    message: isMirror
      ? `Exported ${count} file(s) under data/ and texts/ (ready for merge / bin pipeline).`
      : `Exported ${count} file(s) to ${root}/${creation}.`,
  }
}

const declined = (message: string): ExportResult => ({
  success: false,
  method: 'none',
  fileCount: 0,
  message,
  isDeclined: true,
})

const wordsOf = (error: unknown) => (error instanceof Error && error.message) || 'Unknown export error'

/** Says why the files are not in the folder. */
function folderFaultOf(error: unknown): string {
  if (error instanceof HalfWrittenError) return error.message
  const isGone = error instanceof DOMException && error.name === 'NotFoundError'
  if (isGone) return 'The folder is no longer there: the next export asks for another one.'
  return `The folder stays as it was: ${wordsOf(error)}`
}

function exportAsZip({ label, count, tree, isMirror, root, creation, zipNameStem, icons }: Job): Written & ZipNamed {
  const zipName = downloadTreeAsZip(tree, zipNameStem)
  recordSuccess(count, `${label} exported as zip fallback (${zipName}).`)
  return {
    success: true,
    method: 'zip',
    fileCount: count,
    exportRootName: isMirror ? '(flat tree in zip)' : root,
    creationFolderName: isMirror ? '—' : creation,
    icons,
    zipName,
    message: isMirror
      ? `Downloaded ${zipName} (${count} file(s); paths match server data layout).`
      : `Downloaded ${zipName} with ${count} file(s).`,
  }
}

/**
 * Writes files into a folder that the user picks or has picked, else into an archive that the page downloads. Never
 * throws. Call it right after a click, or the browser shows no picker.
 */
export async function exportCreationFiles(
  files: readonly GivenFile[],
  {
    entityLabel = 'content',
    defaultSection = 'Misc',
    preferDirectory = true,
    forceDirectoryPicker = false,
    rootFolderName,
    creationFolderName,
    zipNameStem = 'tessmark_custom_creations',
    layout = 'legacy',
    contract,
    record,
  }: ExportOptions = {},
): Promise<ExportResult> {
  const isMirror = layout === 'serverDataMirror'
  const root = isMirror ? '' : sanitizeExportFileName(rootFolderName || getExportRootName(), DEFAULT_EXPORT_ROOT)
  const creation = isMirror ? '' : sanitizeExportFileName(creationFolderName || zipNameStem, 'Creation')
  const prepared = prepareExportFiles(files, defaultSection)
  if (prepared.length === 0) {
    return { success: false, method: 'none', fileCount: 0, message: 'No exportable files were generated.' }
  }

  const contractFolder = creation || creationFolderName || zipNameStem
  const contractJson = buildExportContractJson(contract || entityLabel, {
    entityName: contractFolder,
    files: prepared,
    exportLayout: layout,
    exportRootName: root,
    creationFolderName: contractFolder,
  })
  const tree = buildExportTree(isMirror ? [] : [root, creation], prepared, contractJson)
  let folderFault = ''
  const icons = listNamedIcons(prepared)
  const job = { label: entityLabel, count: prepared.length, tree, record, isMirror, root, creation, zipNameStem, icons }

  if (preferDirectory) {
    // If the folder can't be written, or the user closes the picker, the files are downloaded as an archive instead.
    const written = await exportToFolder(job, forceDirectoryPicker).catch((error: unknown) => {
      if (error instanceof NothingWrittenError) return declined(error.message)
      return wasCancelled(error) ? null : folderFaultOf(error)
    })
    if (typeof written === 'object' && written) return written
    if (written) folderFault = written
  }
  try {
    const zip = exportAsZip(job)
    if (!folderFault) return zip
    return { ...zip, folderFault, message: `${folderFault} ${zip.message}` }
  } catch (error) {
    const message = wordsOf(error)
    recordExportResult({ status: 'failed', fileCount: 0, entityCount: prepared.length, note: message })
    return { success: false, method: 'error', fileCount: 0, exportRootName: root, message }
  }
}
