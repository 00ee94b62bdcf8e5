interface SaveOptions {
  suggestedName: string
  types: { description: string; accept: Record<string, readonly string[]> }[]
}

/** This file picker is no standard: only browsers based on Chromium have it. */
declare global {
  var showSaveFilePicker: ((options: SaveOptions) => Promise<FileSystemFileHandle>) | undefined
}

/** Whether the error means that the user closed a picker of the browser. */
export const wasCancelled = (error: unknown) => error instanceof DOMException && error.name === 'AbortError'

export const canSaveFile = () => typeof globalThis.showSaveFilePicker === 'function'

/**
 * Asks the user for a place and writes the file there. False when the user cancels. The picker opens only shortly after
 * a click, so nothing that takes time may come before this.
 */
export async function saveFile(content: string | Blob, options: SaveOptions): Promise<boolean> {
  try {
    const file = await globalThis.showSaveFilePicker?.(options)
    if (!file) return false
    const stream = await file.createWritable()
    await stream.write(content)
    await stream.close()
    return true
  } catch (error) {
    if (wasCancelled(error)) return false
    throw error
  }
}
