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
 * A file of the disk that is read in slices, many times faster than through the bridge. Undefined when the browser
 * can't read it: one that is packed as a snap sees no hidden folders.
 */
export async function openFile(path: string): Promise<File | undefined> {
  const file = await takeFile(path)
  try {
    // An empty file may be one that the browser can't see.
    return file && (await file.slice(0, 1).arrayBuffer()).byteLength > 0 ? file : undefined
  } catch {
    return undefined
  }
}
