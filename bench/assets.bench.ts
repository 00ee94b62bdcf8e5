import { unzipSync, zipSync } from 'fflate'
import { readPiggDirectory } from '#ui/assets/archives/readPiggDirectory.ts'
import { makePigg } from '#ui/assets/samples/piggSample.ts'
import { type Figure, sideBySide, timed } from './figure.ts'

const RUNS = 5
const ENTRIES = 100_000

/** In the order in which a tool meets them that walks through folders. */
const names = Array.from(
  { length: ENTRIES },
  (_, index) => `object_library/nature/set_${index % 300}/Tree_${index}.geo`,
).toSorted()

function measureListing() {
  const nothing = new Uint8Array()
  const archive = makePigg(names.map(name => ({ name: name.replaceAll('/', '\\') })))
  const zip = zipSync(Object.fromEntries(names.map(name => [name, nothing])), { level: 0 })
  const read = (offset: number, length: number) => Promise.resolve(archive.subarray(offset, offset + length))
  return sideBySide(
    RUNS,
    timed(() => readPiggDirectory(read, 'made-up.pigg', { maxEntries: ENTRIES })),
    timed(() => unzipSync(zip, { filter: () => false })),
  )
}

export default [
  {
    name: 'list an archive of 100,000 entries, to walking a ZIP of as many',
    unit: 'ms',
    aim: 3,
    measure: measureListing,
  },
] satisfies Figure[]
