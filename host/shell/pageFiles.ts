import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join, posix, relative, sep } from 'node:path'

export interface PageResponse {
  status: number
  type: string
  body: Uint8Array
}

const TYPES = new Map([
  ['.html', 'text/html; charset=utf-8'],
  ['.js', 'text/javascript; charset=utf-8'],
  ['.css', 'text/css; charset=utf-8'],
  ['.json', 'application/json; charset=utf-8'],
  ['.txt', 'text/plain; charset=utf-8'],
  ['.svg', 'image/svg+xml'],
  ['.png', 'image/png'],
  ['.jpg', 'image/jpeg'],
  ['.webp', 'image/webp'],
  ['.ico', 'image/x-icon'],
  ['.woff2', 'font/woff2'],
  ['.ogg', 'audio/ogg'],
  ['.mp3', 'audio/mpeg'],
  ['.wav', 'audio/wav'],
])

const NOT_FOUND: PageResponse = { status: 404, type: 'text/plain', body: new Uint8Array() }

/** Reads the file of the page build that belongs to an address of the program's own origin. */
export async function readPageFile(folder: string, address: string): Promise<PageResponse> {
  try {
    const path = join(folder, decodeURIComponent(new URL(address).pathname))
    const file = path.endsWith(sep) ? join(path, 'index.html') : path
    if (relative(folder, file).startsWith('..')) return NOT_FOUND
    return { status: 200, type: TYPES.get(extname(file)) ?? 'application/octet-stream', body: await readFile(file) }
  } catch {
    return NOT_FOUND
  }
}

/** Under this address the page has the definitions of the game. */
const DEFINITIONS_PATH = '/src/reference-data/'

/**
 * Reads a definition that was taken from the user's server. Undefined if none of its folder was taken: then the file that
 * comes with the program counts. It is always text, so that nothing from a server can run in the page.
 */
export async function readTakenFile(folder: string, address: string): Promise<PageResponse | undefined> {
  const { pathname } = new URL(address)
  const path = pathname.startsWith(DEFINITIONS_PATH) ? pathname.slice(DEFINITIONS_PATH.length) : ''
  if (!path.includes('/') || !existsSync(join(folder, posix.dirname(path)))) return undefined
  const file = await readPageFile(folder, new URL(`/${path}`, address).href)
  return { ...file, type: 'text/plain; charset=utf-8' }
}
