import { EXPORT_CONTRACT_FILE_NAME } from '#bridge/exportContract.ts'
import type { PreparedFile } from './preparedFiles.ts'

/** One file of an export, by its path below the picked folder or in the archive. */
export interface TreeFile {
  path: string
  content: string
}

/** Lists everything that an export writes. The contract file lies at the top of the base folder, and comes last. */
export function buildExportTree(
  baseFolders: readonly string[],
  files: readonly PreparedFile[],
  contractJson: string,
): TreeFile[] {
  const inBase = (...names: string[]) => [...baseFolders, ...names].join('/')
  const tree = files.map(({ section, filename, content }) => ({ path: inBase(section, filename), content }))
  return contractJson ? [...tree, { path: inBase(EXPORT_CONTRACT_FILE_NAME), content: contractJson }] : tree
}
