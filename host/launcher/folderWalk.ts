import type { Dirent } from 'node:fs'
import { readdir } from 'node:fs/promises'

/** Where installed packages of the script runtime lie: many folders, never one that is looked for. */
export const PACKAGE_FOLDER = 'node_modules'

/** A folder's entries in listing order; none when it cannot be read. */
export const readEntries = (folder: string): Promise<Dirent[]> =>
  readdir(folder, { withFileTypes: true }).catch(() => [])

export const readMaxDepth = (value: unknown, otherwise: number): number =>
  typeof value === 'number' ? value : otherwise
