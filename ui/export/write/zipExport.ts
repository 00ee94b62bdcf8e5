import { strToU8, zipSync } from 'fflate'
import { download } from '#ui/data/download.ts'
import { sanitizeExportZipStem } from './exportNames.ts'
import type { TreeFile } from './exportTree.ts'

/** Downloads an export as one archive, and answers the archive's name. */
export function downloadTreeAsZip(tree: readonly TreeFile[], stem: string): string {
  const archive = zipSync(Object.fromEntries(tree.map(({ path, content }) => [path, strToU8(content)])))
  const name = `${sanitizeExportZipStem(stem)}_${new Date().toISOString().replace(/[:.]/g, '-')}.zip`
  download(archive, name, 'application/zip')
  return name
}
