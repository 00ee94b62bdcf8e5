import { readFile } from 'node:fs/promises'
import { resolve } from 'node:path'
import { vi } from 'vitest'

/** Serves data files from the disk in a test, as the program does for the page. */
export const servePageData = () =>
  vi.stubGlobal('fetch', async (address: string) => {
    const text = await readFile(resolve(import.meta.dirname, `../..${address}`), 'utf8').catch(() => undefined)
    return new Response(text ?? '', { status: text === undefined ? 404 : 200 })
  })
