import { stat } from 'node:fs/promises'
import { join, sep } from 'node:path'
import type { HostServices } from '../services.ts'

const STARTED_FILES = /\.(?:exe|lnk)$/i

/**
 * Opens a folder, or starts a program. All other files are refused: one could be a script that a call of the page has
 * written.
 */
export async function openWithSystem({ shell }: HostServices, path: string): Promise<void> {
  const isFolder = (await stat(path)).isDirectory()
  if (!isFolder && !STARTED_FILES.test(path))
    throw new Error('Only folders, programs and shortcuts can be opened from here.')
  // Without a separator at the end, Windows would rather start a program that lies beside the folder and has its name.
  const fault = await shell.openPath(isFolder && process.platform === 'win32' ? join(path, sep) : path)
  if (fault) throw new Error(fault)
}
