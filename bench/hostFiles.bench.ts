/*
 * Times two of the host's file handlers beside the same work done with bare Node calls: listing a
 * tree of 100,000 files, and reading 2,000 compressed entries out of one archive file. Each
 * measurement gets a temporary folder from `inFolder`, creates its files and handlers there, and
 * then lets `sideBySide` alternate the handler with the bare version. The folder is removed
 * afterwards, even when a measurement throws.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { deflateSync, inflateSync } from 'node:zlib'
import { assetHandlers } from '#host/assets/assetHandlers.ts'
import { createHostSecurity } from '#host/hostSecurity.ts'
import { type Figure, sideBySide, timed } from './figure.ts'

const RUNS = 5
const FOLDERS = 200
const FILES_PER_FOLDER = 500
const ENTRIES = 2000
const ENTRY_SIZE = 20 * 1024

/** The host's file handlers, allowed to read this folder. They never use the desktop. */
function createHandlers(folder: string) {
  const unused = () => Promise.reject(new Error('There is no desktop here.'))
  const shell = {
    userDataFolder: folder,
    programFolder: folder,
    resourcesFolder: undefined,
    openWindow: unused,
    send: unused,
    chooseFolder: unused,
    chooseFile: unused,
    giveFile: unused,
    openPath: unused,
    revealFile: unused,
    openLink: unused,
    quit: unused,
  }
  return assetHandlers({ shell, flavor: 'public', security: createHostSecurity(shell) })
}

/**
 * Spreads 200 folders over 20 parents, ten in each, with 500 empty files in every one of the 200.
 * Folder 37, for example, becomes `folder-17/sub-37`.
 */
function makeTree(root: string) {
  for (let folder = 0; folder < FOLDERS; folder++) {
    const path = join(root, `folder-${folder % 20}`, `sub-${folder}`)
    mkdirSync(path, { recursive: true })
    for (let file = 0; file < FILES_PER_FOLDER; file++) writeFileSync(join(path, `file-${file}.txt`), '')
  }
}

/**
 * Walks with a list of folders still to visit instead of recursion, and ends when `pop` finds the
 * list empty. It asks for the size of each file, so the yardstick includes one `statSync` per
 * file.
 */
function walkBare(root: string) {
  const folders = [root]
  let bytes = 0
  for (let folder = folders.pop(); folder; folder = folders.pop()) {
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name)
      if (entry.isDirectory()) folders.push(path)
      else bytes += statSync(path).size
    }
  }
  return bytes
}

/** Compressed text that repeats itself about as much as game data does. */
function makeEntry(index: number) {
  let text = ''
  for (let line = 0; text.length < ENTRY_SIZE; line++)
    text += `${index * 31 + line * 17} Power_${(line * index) % 97}\n`
  // The loop may overshoot, so the text is cut to exactly `ENTRY_SIZE`. It is plain ASCII, where a
  // character is a byte, and so the `uncompressedSize` passed to the handler is right for every
  // entry.
  return deflateSync(text.slice(0, ENTRY_SIZE))
}

async function measureListing(folder: string) {
  const list = createHandlers(folder)['asset-viewer:list-directory']
  const rootPath = join(folder, 'tree')
  // The tree holds 100,000 files and 220 folders, far below the limit of 1,000,000 entries passed
  // to the handler.
  makeTree(rootPath)
  return sideBySide(
    RUNS,
    timed(() => list({ rootPath, maxEntries: 1_000_000 })),
    timed(() => walkBare(rootPath)),
  )
}

async function measureEntries(folder: string) {
  const read = createHandlers(folder)['asset-viewer:read-pigg-entry-base64']
  const entries = Array.from({ length: ENTRIES }, (_, index) => makeEntry(index))
  const piggPath = join(folder, 'sample.pigg')
  writeFileSync(piggPath, Buffer.concat(entries))
  let end = 0
  // `end` is moved on first and the length taken off again, which leaves the start of the entry.
  // Lengths of 100 and 80 give the offsets 0 and 100, matching the order in which the entries were
  // joined.
  const places = entries.map(({ length }) => ({ offset: (end += length) - length, storedSize: length }))
  return sideBySide(
    RUNS,
    timed(async () => {
      for (const place of places) await read({ piggPath, ...place, uncompressedSize: ENTRY_SIZE })
    }),
    timed(() => entries.forEach(entry => inflateSync(entry))),
  )
}

const inFolder =
  <T>(measure: (folder: string) => Promise<T>) =>
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'tessmark-bench-'))
    try {
      // The `await` matters: without it, `finally` would remove the folder while the measurement
      // was still using it.
      return await measure(folder)
    } finally {
      rmSync(folder, { recursive: true, force: true })
    }
  }

export default [
  {
    name: 'list 100,000 files, to the same walk with bare calls',
    unit: 'ms',
    aim: 1.5,
    measure: inFolder(measureListing),
  },
  {
    name: 'read 2,000 archive entries, to inflating the same bytes',
    unit: 'ms',
    aim: 2,
    measure: inFolder(measureEntries),
  },
] satisfies Figure[]
