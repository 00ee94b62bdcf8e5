/*
 * Packs the same payload as the folder export into a ZIP in memory, hands it to the browser as a
 * download, and returns what the caller needs for its messages.
 */
import { strToU8, zipSync } from 'fflate'
import { download } from '#ui/data/download.ts'
import { stampedZipName } from '#ui/export/write/zipExport.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { sanitizeProfileZipStem } from './exportNames.ts'
import { buildExportPayload } from './exportPayload.ts'

/** Downloads the export as a ZIP file. */
export async function downloadExportZip(records: readonly ChangeRecord[], profileName = '') {
  const { exportFiles, ...rest } = await buildExportPayload(records, profileName)
  const entries = Object.fromEntries(exportFiles.map(({ relativePath, content }) => [relativePath, strToU8(content)]))
  const zipName = stampedZipName(sanitizeProfileZipStem(profileName && `server_content_${profileName}`))
  // Level 0 stores the files without compressing them, so the ZIP is slightly larger than its
  // contents.
  download(zipSync(entries, { level: 0 }), zipName, 'application/zip')
  return { zipName, fileCount: Object.keys(entries).length, ...rest }
}
