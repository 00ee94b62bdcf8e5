import { fileState } from '#bridge/archives.ts'
import { giveFile } from './assetViewerBridge.ts'

let lastInput = 0

export const stateOf = ({ size, lastModified }: File) => fileState(size, lastModified)

async function takeFile(path: string): Promise<File | undefined> {
  const input = document.createElement('input')
  input.type = 'file'
  input.id = `asset-file-${++lastInput}`
  input.hidden = true
  document.body.append(input)
  try {
    await giveFile(path, input.id)
    return input.files?.[0]
  } finally {
    input.remove()
  }
}

/**
 * Opens a file on disk. Its slices are read many times faster than through the bridge. Returns undefined if the browser
 * can't read the file: a browser that was installed as a snap can't see hidden folders.
 */
export async function openFile(path: string): Promise<File | undefined> {
  const file = await takeFile(path)
  try {
    // A file that the browser can't see looks empty.
    return file && (await file.slice(0, 1).arrayBuffer()).byteLength > 0 ? file : undefined
  } catch {
    return undefined
  }
}
