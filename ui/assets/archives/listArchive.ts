import { readFileSlice } from '../disk/assetViewerBridge.ts'
import { openFile, stateOf } from '../disk/openFile.ts'
import { runInWorker } from '../worker/runInWorker.ts'
import { type PiggListing, type PiggReadOptions, readPiggDirectory } from './readPiggDirectory.ts'

/** Lists the entries of an archive on disk, in a worker if the browser can open the file. */
export async function listArchive(path: string, options: PiggReadOptions): Promise<PiggListing> {
  const file = await openFile(path)
  if (file) return runInWorker('listArchive', { file, path, options: { ...options, archiveState: stateOf(file) } })

  const { fileState } = await readFileSlice(path, 0, 0)
  const read = async (offset: number, length: number) => (await readFileSlice(path, offset, length)).bytes
  return readPiggDirectory(read, path, { ...options, archiveState: fileState })
}
