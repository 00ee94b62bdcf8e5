/*
 * Compares two host file handlers with bare Node calls and returns a ratio and an aim for each. A
 * single temporary folder serves both parts: first a tree of empty files is listed, then
 * compressed entries are read from one archive file. The handlers are created once and shared, and
 * the folder is removed at the end whether or not the measuring succeeds.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { deflateSync, inflateSync } from 'node:zlib'
import { assetHandlers } from '#host/assets/assetHandlers.ts'
import { createHostSecurity } from '#host/hostSecurity.ts'
import { ratio } from './ratio.ts'

const FOLDERS = 200
const FILES_PER_FOLDER = 500
const ENTRIES = 2000
const ENTRY_SIZE = 20 * 1024

/** Handlers over a folder of their own. Reading files asks nothing of a desktop. */
function createHandlers(folder: string) {
  const unused = () => Promise.reject(new Error('There is no desktop here.'))
  const shell = {
    userDataFolder: folder,
    programFolder: folder,
    resourcesFolder: undefined,
    openWindow: unused,
    // Messages are dropped without an error, whereas the functions set to `unused` reject when
    // called.
    send: () => undefined,
    chooseFolder: unused,
    chooseFile: unused,
    openPath: unused,
    revealFile: unused,
    openLink: unused,
    quit: unused,
  }
  return assetHandlers({ shell, flavor: 'public', security: createHostSecurity(shell) })
}

/**
 * `folder % 20` picks the parent, so `folder-0` holds `sub-0`, `sub-20`, `sub-40` and so on. 200
 * folders of 500 files make the 100,000 in the figure's name.
 */
function makeTree(root: string) {
  for (let folder = 0; folder < FOLDERS; folder++) {
    const path = join(root, `folder-${folder % 20}`, `sub-${folder}`)
    mkdirSync(path, { recursive: true })
    for (let file = 0; file < FILES_PER_FOLDER; file++) writeFileSync(join(path, `file-${file}.txt`), '')
  }
}

function walkBare(root: string) {
  const folders = [root]
  let bytes = 0
  // `pop` takes the folder found last, so the walk goes deep before it goes wide. It returns
  // undefined once no folder is left, which ends the loop.
  for (let folder = folders.pop(); folder; folder = folders.pop()) {
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name)
      if (entry.isDirectory()) folders.push(path)
      else bytes += statSync(path).size
    }
  }
  return bytes
}

/** Text that is neither all alike nor random, as game data is. */
function makeEntry(index: number) {
  let text = ''
  for (let line = 0; text.length < ENTRY_SIZE; line++)
    text += `${index * 31 + line * 17} Power_${(line * index) % 97}\n`
  return deflateSync(text.slice(0, ENTRY_SIZE))
}

export async function measureHostFiles() {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-bench-'))
  try {
    const handlers = createHandlers(folder)
    const tree = join(folder, 'tree')
    makeTree(tree)
    const listing = await ratio(
      () => handlers['asset-viewer:list-directory']({ rootPath: tree, maxEntries: 1_000_000 }),
      () => walkBare(tree),
    )

    const entries = Array.from({ length: ENTRIES }, (_, index) => makeEntry(index))
    const piggPath = join(folder, 'sample.pigg')
    writeFileSync(piggPath, Buffer.concat(entries))
    let end = 0
    // Turns the lengths into places in the joined file by a running total. This holds only while
    // `places` and `Buffer.concat` follow the same order of entries.
    const places = entries.map(({ length }) => ({ offset: (end += length) - length, storedSize: length }))
    const read = handlers['asset-viewer:read-pigg-entry-base64']
    const reading = await ratio(
      async () => {
        // Reads one entry at a time, as the bare version inflates them, so neither side gains from
        // overlapping work.
        for (const place of places) await read({ piggPath, ...place, uncompressedSize: ENTRY_SIZE })
      },
      () => entries.forEach(entry => inflateSync(entry)),
    )
    return [
      { figure: 'listing 100,000 files, against the same walk with bare calls', ratio: listing, aim: 1.5 },
      { figure: 'reading 2,000 archive entries, against inflating the same bytes', ratio: reading, aim: 1 },
    ]
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
}
