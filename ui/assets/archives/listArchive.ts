import { runAside } from '../aside/runAside.ts'
import { readFileSlice } from '../disk/assetViewerBridge.ts'
import { openFile } from '../disk/openFile.ts'
import { type PiggListing, type PiggReadOptions, readPiggDirectory } from './readPiggDirectory.ts'

/** Lists an archive of the disk, aside from the page where the browser can read it. */
export async function listArchive(path: string, options: PiggReadOptions): Promise<PiggListing> {
  const file = await openFile(path)
  return file
    ? runAside('listArchive', { file, path, options })
    : readPiggDirectory((offset, length) => readFileSlice(path, offset, length), path, options)
}
