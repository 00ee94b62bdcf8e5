/*
 * Builds small archives in memory with `makePigg` and checks what `readPiggDirectory` lists from
 * them. Sound archives come first: the fields of an entry, where its name comes from, and the
 * limit on entries. Then single bytes are overwritten or cut off, to tell damage that is
 * tolerated, as in names, from damage that ends in an error. The byte positions used for this
 * follow from a 16 byte header, 48 byte records and a string table right after them.
 */
import { expect, test } from 'vitest'
import { type SampleFile, makePigg } from '../samples/piggSample.ts'
import { type PiggReadOptions, readPiggDirectory } from './readPiggDirectory.ts'

/**
 * `subarray` stops at the end of the bytes, so a range that runs past it comes back shorter, as
 * `ReadSlice` requires.
 */
const readerOf = (bytes: Uint8Array) => (offset: number, length: number) =>
  Promise.resolve(bytes.subarray(offset, offset + length))

const list = (bytes: Uint8Array, options?: PiggReadOptions) =>
  readPiggDirectory(readerOf(bytes), '/game/a.pigg', options)

/**
 * The listing is sorted, so the entries are put back in the order of their records before the
 * paths are compared.
 */
const pathsOf = async (files: readonly SampleFile[], names?: readonly string[]) => {
  const { entries } = await list(makePigg(files, names && [...names]))
  return entries.toSorted((one, other) => one.index - other.index).map(entry => entry.relativePath)
}

test('an entry carries what is needed to read it', async () => {
  const data = new Uint8Array(1000)
  const bytes = makePigg([
    { name: 'fx\\generic\\Spark.PFX', data, packing: 'zlib', timestamp: 1_000_000 },
    { name: 'e\x80t\xe9.txt', data },
  ])
  const { entries, ...counts } = await list(bytes, { sourceId: 'a', sourceLabel: 'Game', sourceType: 'pigg_library' })
  expect(counts).toEqual({ truncated: false, totalAvailable: 2 })
  // The first record is second in the sorted list. Its data ends where the last 1000 bytes, the
  // unpacked data of the other file, begin, so its offset is counted back from the end.
  expect(entries[1]).toEqual({
    id: '0-fx/generic/Spark.PFX',
    index: 0,
    name: 'Spark.PFX',
    relativePath: 'fx/generic/Spark.PFX',
    extension: '.pfx',
    assetType: 'fx',
    previewSupportStatus: 'previewable',
    previewSupported: true,
    offset: bytes.length - 1000 - (entries[1]?.storedSize ?? 0),
    storedSize: expect.any(Number),
    uncompressedSize: 1000,
    isCompressed: true,
    sourceKind: 'pigg',
    sourcePath: '/game/a.pigg',
    timestamp: 1_000_000,
    modifiedTimeMs: 1_000_000_000,
    sourceId: 'a',
    sourceLabel: 'Game',
    sourceType: 'pigg_library',
  })
  // One byte is one letter here: 0x80 reads as € and 0xe9 as é. A timestamp of 0 gives null and
  // not a date in 1970.
  expect(entries[0]).toMatchObject({ name: 'e€té.txt', storedSize: 1000, isCompressed: false, modifiedTimeMs: null })
})

test('the name of an entry comes from its slot, or else from its own position', async () => {
  const [a, b, c] = [{ name: 'a' }, { name: 'b' }, { name: 'c' }]
  expect(await pathsOf([{ ...a, slot: 3 }, b], ['a', 'b', 'c', 'far'])).toEqual(['far', 'b'])
  // Slot 9 doesn't exist, so the first entry takes name 0. Name 1 is empty and there is no name 2,
  // which leaves `unknown/` and the position.
  expect(await pathsOf([{ ...a, slot: 9 }, b, c], ['a', ''])).toEqual(['a', 'unknown/1', 'unknown/2'])
})

test('a limited list has the first entries of the file, and an empty archive has none', async () => {
  // The limit applies in file order, before sorting: z and b are taken, then sorted to b and z,
  // and a is left out.
  const capped = await list(makePigg([{ name: 'z' }, { name: 'b' }, { name: 'a' }]), { maxEntries: 2 })
  expect(capped.entries.map(entry => entry.name)).toEqual(['b', 'z'])
  expect(capped).toMatchObject({ truncated: true, totalAvailable: 3 })
  expect(await list(makePigg([]))).toEqual({ entries: [], truncated: false, totalAvailable: 0 })
})

test('a damaged name is replaced by its slot number, and the last name may lack its closing zero', async () => {
  const bytes = makePigg([{ name: 'first' }, { name: 'second' }])
  // The string table starts at byte 112, and the length of its first name is 12 bytes further on.
  const table = 16 + 2 * 48
  const damaged = bytes.slice()
  // The next length is read right after the bad one, from the letters of the first name.
  damaged.set([0, 0, 0, 0], table + 12)
  expect((await list(damaged)).entries.map(entry => entry.name)).toEqual(['unknown_0', 'unknown_1'])

  // The length of the last name is 7, six letters and a zero, so it now reaches one byte past the
  // end, which is just allowed.
  const shortened = bytes.subarray(0, -1)
  expect((await list(shortened)).entries.map(entry => entry.name)).toEqual(['first', 'second'])
})

/** A valid archive with some bytes replaced. */
function damage(position: number, ...bytes: number[]) {
  // The records start at 16 and 64, the string table at 112. The 100 bytes of data make room for a
  // third whole record at 112: with a huge count, that is where the first wrong marker turns up.
  const archive = makePigg([{ name: 'a' }, { name: 'b', data: new Uint8Array(100) }])
  archive.set(bytes, position)
  return archive
}

test.each([
  ['no archive at all', new Uint8Array(15), 'PIGG header is truncated.'],
  ['another file', damage(0, 0, 0, 0, 0), 'Invalid PIGG file header.'],
  ['a damaged second record', damage(64, 0), 'Invalid directory marker at entry 1.'],
  ['a count of four billion', damage(12, 255, 255, 255, 255), 'Invalid directory marker at entry 2.'],
  ['no names', damage(112, 0), 'PIGG string table not found.'],
  ['an end before the names', damage(0).subarray(0, 115), 'PIGG string table is truncated.'],
])('%s is refused with a message', async (_, bytes, message) => {
  await expect(list(bytes)).rejects.toThrow(message)
})
