import { strToU8, zipSync } from 'fflate'
import { download } from '#ui/data/download.ts'
import { sanitizeExportZipStem } from './exportNames.ts'
import type { TreeFile } from './exportTree.ts'

/** An archive's name with the time, so that several exports of one record have different names. */
export const stampedZipName = (stem: string): string => `${stem}_${new Date().toISOString().replace(/[:.]/g, '-')}.zip`

/** Downloads an export as one archive, and returns the archive's name. */
export function downloadTreeAsZip(tree: readonly TreeFile[], stem: string): string {
  const archive = zipSync(Object.fromEntries(tree.map(({ path, content }) => [path, strToU8(content)])))
  const name = stampedZipName(sanitizeExportZipStem(stem))
  download(archive, name, 'application/zip')
  return name
}
