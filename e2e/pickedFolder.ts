import type { Page } from '@playwright/test'
import { strFromU8, unzipSync } from 'fflate'
import { readFileSync } from 'node:fs'

declare global {
  var timesAsked: number
}

/** Texts by their path. */
export type Tree = Record<string, string>

/** A private folder of the browser stands in for the one that the user picks, and this for the picker. */
export const answerPicker = (page: Page, answer: 'folder' | 'cancel') =>
  page.evaluate(reply => {
    globalThis.timesAsked = 0
    globalThis.showDirectoryPicker = async () => {
      globalThis.timesAsked++
      if (reply === 'cancel') throw new DOMException('The user aborted a request.', 'AbortError')
      return (await navigator.storage.getDirectory()).getDirectoryHandle('picked', { create: true })
    }
  }, answer)

/** Fills the folder; a text is written letter by letter as one byte each. */
export const fillFolder = (page: Page, tree: Tree) =>
  page.evaluate(async files => {
    const picked = await (await navigator.storage.getDirectory()).getDirectoryHandle('picked', { create: true })
    // The folder itself stays: the page may remember it from an earlier export.
    for await (const name of picked.keys()) await picked.removeEntry(name, { recursive: true })
    for (const [path, text] of Object.entries(files)) {
      let folder = picked
      const parts = path.split('/')
      for (const part of parts.slice(0, -1)) folder = await folder.getDirectoryHandle(part, { create: true })
      const stream = await (await folder.getFileHandle(parts.at(-1) ?? '', { create: true })).createWritable()
      await stream.write(Uint8Array.from(text, letter => letter.charCodeAt(0)))
      await stream.close()
    }
  }, tree)

/** All files but those in which a folder of exports remembers what was written. */
export const readFolder = (page: Page) =>
  page.evaluate(async () => {
    const files: Record<string, string> = {}
    async function read(folder: FileSystemDirectoryHandle, path: string) {
      for await (const [name, handle] of folder.entries()) {
        if (handle instanceof FileSystemDirectoryHandle) await read(handle, `${path}${name}/`)
        else if (handle instanceof FileSystemFileHandle) {
          const bytes = new Uint8Array(await (await handle.getFile()).arrayBuffer())
          files[path + name] = Array.from(bytes, byte => String.fromCharCode(byte)).join('')
        }
      }
    }
    const top = await navigator.storage.getDirectory()
    await read(await top.getDirectoryHandle('picked', { create: true }), '')
    return Object.fromEntries(Object.entries(files).filter(([path]) => !path.startsWith('_tessmark/')))
  })

/** Waits for the archive that the work downloads. */
export async function openArchive(page: Page, work: () => Promise<unknown>): Promise<{ name: string; files: Tree }> {
  const [archive] = await Promise.all([page.waitForEvent('download'), work()])
  const files = Object.entries(unzipSync(readFileSync(await archive.path())))
  return {
    name: archive.suggestedFilename(),
    files: Object.fromEntries(files.map(([path, data]) => [path, strFromU8(data)])),
  }
}
