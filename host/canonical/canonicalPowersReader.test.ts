/*
 * Runs the reader against a fresh temporary folder for each test, with the definitions as plain
 * files, as a zip pack, or both. The tests cover which source is chosen, how text is decoded,
 * which names are let through and how long an opened pack is kept.
 */
import { strToU8, zipSync } from 'fflate'
import { mkdtemp, mkdir, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { createCanonicalPowersReader } from './canonicalPowersReader.ts'

/**
 * Starts with a byte-order mark, which decoding must remove; hence the `slice(1)` in the expected
 * text.
 */
const ARCHERY = '\uFEFFPower Blaster_Ranged.Archery.Élan\r\n'

/**
 * The nested entry and the folder entry are there to be left out of listings, though both have
 * `.powersets` in their names.
 */
const packBytes = zipSync({
  'Blaster_Ranged_Archery.powers': strToU8(ARCHERY),
  'Pool.powersets': strToU8('PowerSet Pool.Flight'),
  'Blaster_Ranged.powersets': strToU8('PowerSet Blaster_Ranged.Archery'),
  sub: { 'Extra.powersets': strToU8('') },
  'folder.powersets/': strToU8(''),
})

let folder = ''
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'tessmark-canonical-'))
})
afterEach(() => rm(folder, { recursive: true }))

test('the folder and the pack read alike', async () => {
  const devDir = join(folder, 'powers')
  await mkdir(devDir)
  await writeFile(join(devDir, 'Blaster_Ranged_Archery.powers'), ARCHERY)
  await writeFile(join(devDir, 'Pool.powersets'), '')
  await writeFile(join(folder, 'canonical-powers.zip'), packBytes)
  // Both readers get the same two sources, so only `isPackaged` decides between them.
  const development = createCanonicalPowersReader({ devDir, resourcesPath: folder })
  const packaged = createCanonicalPowersReader({ devDir, resourcesPath: folder, isPackaged: true })

  for (const reader of [development, packaged]) {
    await expect(reader.readCanonicalPowersFile('Blaster_Ranged_Archery.powers')).resolves.toBe(ARCHERY.slice(1))
    // The folder's error comes from the file system and the pack's from the reader itself; both
    // carry `ENOENT`.
    await expect(reader.readCanonicalPowersFile('Missing.powers')).rejects.toThrow('ENOENT')
  }
  expect(await development.listCanonicalPowersetsFileNames()).toEqual(['Pool.powersets'])
  expect(await packaged.listCanonicalPowersetsFileNames()).toEqual(['Pool.powersets', 'Blaster_Ranged.powersets'])

  // The reader looks for the folder on every call, so once it is gone the same reader falls back
  // to the pack and finds two names in place of one.
  await rm(devDir, { recursive: true })
  expect(await development.listCanonicalPowersetsFileNames()).toHaveLength(2)
})

test('a file in the old Windows encoding keeps its letters', async () => {
  // `latin1` writes each character as one byte. The bytes 0x92 and 0xC9 are not valid UTF-8 here,
  // so strict decoding fails and the one-byte decoding takes over, which reads 0x92 as a curly
  // apostrophe.
  await writeFile(join(folder, 'Pool.powers'), Buffer.from('DisplayHelp "Hero\x92s \xc9lan"', 'latin1'))
  const reader = createCanonicalPowersReader({ devDir: folder })
  await expect(reader.readCanonicalPowersFile('Pool.powers')).resolves.toBe('DisplayHelp "Hero’s Élan"')
})

test('only safe names of the right letter case reach the pack', async () => {
  const packFile = join(folder, 'other.zip')
  await writeFile(packFile, packBytes)
  const reader = createCanonicalPowersReader({ packFile })

  await expect(reader.readCanonicalPowersFile('blaster_ranged_archery.powers')).rejects.toMatchObject({
    code: 'ENOENT',
    message: "ENOENT: no such canonical pack entry 'blaster_ranged_archery.powers'",
  })
  await expect(reader.readCanonicalPowersFile('sub/Extra.powersets')).rejects.toMatchObject({ code: 'EINVAL' })
  // The name has 1 + 99 = 100 characters and the message keeps the first 80: the control character
  // and 79 of the `x`.
  await expect(reader.readCanonicalPowersFile(`\u0007${'x'.repeat(99)}`)).rejects.toMatchObject({
    message: `Unsafe canonical pack entry name rejected: \u0007${'x'.repeat(79)}`,
  })
})

test('a pack that cannot be opened is tried again, one that could is kept', async () => {
  const packFile = join(folder, 'canonical-powers.zip')
  const reader = createCanonicalPowersReader({ resourcesPath: folder })
  const list = () => reader.listCanonicalPowersetsFileNames()

  await expect(list()).rejects.toThrow(/^Canonical powers pack could not be loaded: .* is not there\./)
  await writeFile(packFile, 'no archive')
  await expect(list()).rejects.toThrow('Canonical powers pack could not be loaded: invalid zip data')
  await writeFile(packFile, packBytes)
  // Two calls at once share one opening; the result is then kept in memory, so the list still
  // works after the file is removed.
  await expect(Promise.all([list(), list()])).resolves.toHaveLength(2)
  await rm(packFile)
  await expect(list()).resolves.toHaveLength(2)
})
