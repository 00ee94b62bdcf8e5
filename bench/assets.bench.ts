/*
 * Times three asset jobs, each beside a yardstick: listing a made-up archive beside walking a ZIP,
 * decoding a DXT1 texture beside filling pixels, and bringing a file from the disk into the page
 * beside a fixed time. Each measure function builds its input first and then hands two timers to
 * `sideBySide`, so preparation stays out of the figures. The first two jobs run in this process on
 * data in memory, while the third starts the program and runs its clock inside the page.
 */
import { unzipSync, zipSync } from 'fflate'
import { randomBytes } from 'node:crypto'
import { rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { loadIntoPage } from '#e2e/pageModule.ts'
import { makeFolder, startProgram } from '#e2e/program.ts'
import { readPiggDirectory } from '#ui/assets/archives/readPiggDirectory.ts'
import { drawDxt1, makeDds } from '#ui/assets/samples/ddsSample.ts'
import { makePigg } from '#ui/assets/samples/piggSample.ts'
import { decodeTexture } from '#ui/assets/textures/decodeTexture.ts'
import { exactly, type Figure, sideBySide, timed } from './figure.ts'

const RUNS = 5
const ENTRIES = 100_000
const SIDE = 2048
const FILE_SIZE = 20_000_000

/** Sorted, as they are in an archive that a tool made from folders. */
const names = Array.from(
  { length: ENTRIES },
  (_, index) => `object_library/nature/set_${index % 300}/Tree_${index}.geo`,
).toSorted()

function measureListing() {
  const nothing = new Uint8Array()
  // The archive gets its names with backslashes, while the ZIP keeps the forward slashes.
  const archive = makePigg(names.map(name => ({ name: name.replaceAll('/', '\\') })))
  // Empty files at level 0 leave little but names and headers, so the walk has no contents to
  // inflate.
  const zip = zipSync(Object.fromEntries(names.map(name => [name, nothing])), { level: 0 })
  // `subarray` returns a view and copies nothing, so the figure holds neither disk time nor
  // copying.
  const read = (offset: number, length: number) => Promise.resolve(archive.subarray(offset, offset + length))
  return sideBySide(
    RUNS,
    timed(() => readPiggDirectory(read, 'made-up.pigg', { maxEntries: ENTRIES })),
    timed(() => unzipSync(zip, { filter: () => false })),
  )
}

/** Fills as many pixels from a small table of colours, the least that any decoder must do. */
function fillPixels() {
  const colors = Uint32Array.of(1, 2, 3, 4)
  const pixels = new Uint32Array(SIDE * SIDE)
  // The index runs 0, 3, 2, 1 and starts again: pixel 1 gives 7 & 3 = 3, pixel 2 gives 14 & 3 = 2.
  // It stays within the four colours, so `?? 0` only satisfies the type checker.
  for (let pixel = 0; pixel < pixels.length; pixel++) pixels[pixel] = colors[(pixel * 7) & 3] ?? 0
  return pixels
}

function measureTexture() {
  const data = drawDxt1(SIDE, SIDE, (x, y) => [(x * y) % 256, (x + y) % 256, (x * 3) % 256])
  const texture = makeDds({ width: SIDE, height: SIDE, format: 'DXT1', data })
  return sideBySide(
    RUNS,
    timed(() => decodeTexture(texture, 'made-up.dds')),
    timed(fillPixels),
  )
}

async function measureFile() {
  const program = await startProgram(makeFolder())
  try {
    const path = join(program.folder, 'made-up.bin')
    writeFileSync(path, randomBytes(FILE_SIZE))
    await loadIntoPage(program.page, 'ui/assets/disk/openFile.ts', 'disk')
    // Runs once, ahead of the timed reads, so its cost is in none of them.
    await program.page.evaluate(path => tessmarkBridge?.assetViewer.validateSourcePath({ path }), path)
    // The script is text, so `JSON.stringify` quotes the path and escapes the backslashes of a
    // Windows path. Both clock readings happen in the page, which keeps the trip between this
    // process and the page out of the result.
    const read = (path: string) => `(async () => {
      const start = performance.now()
      const file = await disk.openFile(${JSON.stringify(path)})
      await file.arrayBuffer()
      return performance.now() - start
    })()`
    return await sideBySide(RUNS, () => program.page.evaluate<number>(read(path)), exactly(250))
  } finally {
    // The program stops before its folder is removed, since it may still have files open there.
    await program.stop()
    rmSync(program.folder, { recursive: true, force: true })
  }
}

export default [
  {
    name: 'list an archive of 100,000 entries, to walking a ZIP of as many',
    unit: 'ms',
    aim: 3,
    measure: measureListing,
  },
  {
    name: 'decode a texture of 2048 × 2048, to filling as many pixels',
    unit: 'ms',
    aim: 6,
    measure: measureTexture,
  },
  {
    name: '20 MB from the disk to the page, to a quarter of a second',
    unit: 'ms',
    aim: 1,
    measure: measureFile,
  },
] satisfies Figure[]
