/*
 * Runs the asset channels through their handlers on real files in a test host's folder.
 * createAssets gives a root inside the program folder that the handlers accept at once; the tests
 * about approval put their files under games instead, where access is refused until a check or a
 * pick grants it. Failures are mostly read from the returned record, because the handlers turn
 * exceptions into an error text. Only inflateEither is also called directly, to test its limit and
 * its refusal of damaged data.
 */
import { chmodSync, mkdirSync, readFileSync, statSync, symlinkSync, truncateSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { deflateRawSync, deflateSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { createTestHost } from '../testHost.ts'
import { inflateEither } from './inflate.ts'

const base64 = (text: string | Uint8Array) => Buffer.from(text).toString('base64')

/**
 * The keys are relative to the test host's folder, not to the returned root. A file must be named
 * program/data/... to lie below that root.
 */
function createAssets(files: Readonly<Record<string, string>>) {
  const host = createTestHost()
  host.write(files)
  return { ...host, root: join(host.programFolder, 'data') }
}

test('a listing goes through the last-listed folder first and stops at its cap', async () => {
  const { handlers, root } = createAssets({
    'program/data/a/one.TGA': '1',
    'program/data/a/sub/two.txt': '22',
    'program/data/b/three': '',
    'program/data/top.txt': 'top',
  })
  // Points back at the root. A walk that followed it would list the same files again, so the count
  // of 4 below also shows that links are not entered. The junction type matters on Windows alone.
  symlinkSync(root, join(root, 'b/loop'), 'junction')
  const list = (maxEntries?: unknown) => handlers['asset-viewer:list-directory']({ rootPath: root, maxEntries })

  const whole = await list()
  // A folder's own files come before those of its subfolders. Of a and b, the later one is entered
  // first, and a/sub waits until a itself has been listed.
  expect(whole.files.map(file => file.relativePath)).toEqual(['top.txt', 'b/three', 'a/one.TGA', 'a/sub/two.txt'])
  expect(whole).toMatchObject({ truncated: false, scannedCount: 4, errorCount: 0 })
  // The extension is given in lower case, while the name and the paths keep the case on disk.
  expect(whole.files[2]).toEqual({
    name: 'one.TGA',
    relativePath: 'a/one.TGA',
    absolutePath: join(root, 'a/one.TGA'),
    extension: '.tga',
    size: 1,
    modifiedTimeMs: statSync(join(root, 'a/one.TGA')).mtimeMs,
  })
  expect(await list(3)).toMatchObject({ truncated: true, scannedCount: 3 })
  // A negative cap still lets one file through; it neither lifts the limit nor empties the
  // listing.
  expect(await list(-5)).toMatchObject({ truncated: true, scannedCount: 1 })
  // This channel reports a failure as an empty listing with an error, without an ok field.
  expect(await handlers['asset-viewer:list-directory']({ rootPath: '' })).toEqual({
    files: [],
    truncated: false,
    error: 'Invalid root path.',
  })
})

/** An administrator may read everything, and Windows knows no such rights. */
const readsEverything = process.platform === 'win32' || process.getuid?.() === 0

test.skipIf(readsEverything)('a folder that cannot be read is counted', async () => {
  const { handlers, root } = createAssets({ 'program/data/a/one.txt': '', 'program/data/two.txt': '' })
  chmodSync(join(root, 'a'), 0)
  const listing = await handlers['asset-viewer:list-directory']({ rootPath: root })
  // The rights are given back before the expectation, which may throw; otherwise a folder that
  // cannot be opened might be left behind.
  chmodSync(join(root, 'a'), 0o700)
  expect(listing).toMatchObject({ scannedCount: 1, errorCount: 1 })
})

test('archives are found two folders deep unless told otherwise', async () => {
  const { handlers, root } = createAssets({
    'program/data/a.PIGG': '1',
    'program/data/1/2/b.pigg': '22',
    'program/data/1/2/3/c.pigg': '',
  })
  const find = async (maxDepth?: number) => {
    const found = await handlers['asset-viewer:discover-pigg-files']({ directoryPath: root, maxDepth })
    return found.ok ? found.piggFiles.map(file => [file.relativePath, file.size]) : found.error
  }
  // A depth of 0 counts as not given, so the default of 2 applies: 1/2/b.pigg is found and
  // 1/2/3/c.pigg is not. The ending matches in either case.
  expect(await find(0)).toEqual([
    ['1/2/b.pigg', 2],
    ['a.PIGG', 1],
  ])
  expect(await find(3)).toHaveLength(3)
})

// Relative paths are found below the program folder. A folder passes the test for extensions only
// through files directly in it: data holds x.txt and is refused although data/sub holds a.pigg.
// When a directory is expressly expected, its files are not tested, so the same folder is
// available.
test.each([
  [{ path: ' ' }, 'invalid', 'Path is required.'],
  [{ path: 'none' }, 'missing', 'Path does not exist.'],
  [{ path: 'data', expectedPathKind: 'file' }, 'invalid', 'Expected a file path.'],
  [{ path: 'data/x.txt', expectedPathKind: 'directory' }, 'invalid', 'Expected a directory path.'],
  [{ path: 'data/x.txt', requiredExtensions: ['.PIGG', '.bin'] }, 'invalid', 'Expected one of: .pigg, .bin'],
  [{ path: 'data', requiredExtensions: ['.PIGG'] }, 'invalid', 'No files with extensions .PIGG found in directory.'],
  [{ path: 'data', expectedPathKind: 'directory', requiredExtensions: ['.pigg'] }, 'available', 'Path is available.'],
  [{ path: 'data/sub', requiredExtensions: ['.pigg'] }, 'available', 'Path is available.'],
  [{ path: '/' }, 'invalid', 'A filesystem/drive root cannot be registered as a trusted root. Choose another folder.'],
])('the source %j is %s', async (input, status, message) => {
  const { handlers } = createAssets({ 'program/data/x.txt': '', 'program/data/sub/a.pigg': '' })
  expect(await handlers['asset-viewer:validate-source-path'](input)).toMatchObject({ status, message })
})

test('a path is readable once it has passed the check, not before', async () => {
  const { handlers, folder, write } = createTestHost()
  write({ 'games/a.txt': 'hello' })
  const filePath = join(folder, 'games/a.txt')
  const read = () => handlers['asset-viewer:read-file-base64']({ filePath })

  expect(await read()).toEqual({ ok: false, error: 'Path is outside approved roots for read-file.' })
  // The path is a file, so this check fails, and a failed check must not approve it. The read
  // after it is still refused.
  await handlers['asset-viewer:validate-source-path']({ path: filePath, expectedPathKind: 'directory' })
  expect(await read()).toMatchObject({ ok: false })
  await handlers['asset-viewer:validate-source-path']({ path: filePath })
  expect(await read()).toEqual({ ok: true, data: base64('hello') })
})

test('an asset leaves a file of other content alone where it is asked to', async () => {
  const { handlers, root } = createAssets({ 'program/data/from/a.txt': 'stock', 'program/data/mine/a.txt': 'stock' })
  const [source, mine] = [join(root, 'from/a.txt'), join(root, 'mine/a.txt')]
  const to = { destinationRoot: join(root, 'mine'), relativePath: 'a.txt' }
  // Both channels put the same five bytes in the same place, so one set of expectations serves for
  // both.
  const ways = [
    (more = {}) => handlers['asset-viewer:copy-file-to-directory']({ sourceFilePath: source, ...to, ...more }),
    (more = {}) => handlers['asset-viewer:write-base64-to-directory']({ dataBase64: base64('stock'), ...to, ...more }),
  ]
  for (const write of ways) {
    expect(await write({ spares: true })).toEqual({ ok: true, destinationPath: mine })
    // 'mined' is as long as 'stock', so only a comparison of the bytes can tell them apart. 'my
    // own text' already differs in length.
    for (const changed of ['mined', 'my own text']) {
      writeFileSync(mine, changed)
      expect(await write({ spares: true })).toEqual({ ok: true, destinationPath: mine, isKept: true })
      expect(readFileSync(mine, 'utf8')).toBe(changed)
    }
    // Without spares the user's text is replaced.
    expect(await write()).toEqual({ ok: true, destinationPath: mine })
    expect(readFileSync(mine, 'utf8')).toBe('stock')
  }
})

test('a slice holds what the file has of it, whatever was asked for', async () => {
  const { handlers, root } = createAssets({ 'program/data/a.bin': '0123456789' })
  const slice = (offset: unknown, length: unknown) =>
    handlers['asset-viewer:read-file-slice-base64']({ filePath: join(root, 'a.bin'), offset, length })

  expect(await slice(2, 3)).toMatchObject({ ok: true, data: base64('234'), bytesRead: 3 })
  // The length is cut to what the file has: from offset 8 of 10 bytes, two are left. An offset
  // beyond the end gives an empty slice, not an error.
  expect(await slice(8, 1e15)).toMatchObject({ ok: true, data: base64('89'), bytesRead: 2 })
  expect(await slice(1e300, 5)).toMatchObject({ ok: true, data: '', bytesRead: 0 })
  expect(await slice(0, Infinity)).toEqual({ ok: false, error: 'Invalid read request.' })
  // Makes the file longer, filled with zeros. The same huge length was harmless with ten bytes;
  // now the file really has too much, so the limit applies to what would be read, not to the
  // number asked for.
  truncateSync(join(root, 'a.bin'), 300 * 1024 * 1024)
  expect(await slice(0, 1e15)).toEqual({ ok: false, error: 'File is too large to be read at once.' })
})

test.each([
  ['zlib', deflateSync, 5000, 'x'.repeat(5000)],
  ['raw deflate', deflateRawSync, 5000, 'x'.repeat(5000)],
  ['a wrong size', deflateSync, 1e15, 'x'.repeat(5000)],
])('an entry of %s is inflated', async (_, deflate, uncompressedSize, text) => {
  const { handlers, root, write } = createAssets({})
  const packed = deflate(text)
  write({ 'program/data/a.pigg': 'head' })
  // Packed bytes are not valid text, so they are sent as base64. The four bytes of 'head' put the
  // entry at offset 4, and 'tail' would spoil the result if more than storedSize were read.
  const written = await handlers['asset-viewer:write-base64-to-directory']({
    destinationRoot: root,
    relativePath: 'a.pigg',
    dataBase64: base64(Buffer.concat([Buffer.from('head'), packed, Buffer.from('tail')])),
  })
  expect(written).toEqual({ ok: true, destinationPath: join(root, 'a.pigg') })

  const entry = { piggPath: join(root, 'a.pigg'), offset: 4, storedSize: packed.length }
  const read = (size: number) => handlers['asset-viewer:read-pigg-entry-base64']({ ...entry, uncompressedSize: size })
  expect(await read(uncompressedSize)).toEqual({ ok: true, data: base64(text) })
  // Equal sizes mean that the entry is not compressed, so the bytes come back as they are stored.
  expect(await read(packed.length)).toEqual({ ok: true, data: base64(packed) })
  expect(await handlers['asset-viewer:inflate-base64']({ data: base64(packed) })).toEqual({
    ok: true,
    data: base64(text),
  })
})

test('from an archive that was written anew since it was listed nothing is read', async () => {
  const { handlers, root, write } = createAssets({ 'program/data/a.pigg': 'old' })
  const piggPath = join(root, 'a.pigg')
  // A slice of length 0 reads no content and still returns the state of the file.
  const listed = await handlers['asset-viewer:read-file-slice-base64']({ filePath: piggPath, offset: 0, length: 0 })
  const archiveState = listed.ok ? listed.fileState : ''
  const read = () =>
    handlers['asset-viewer:read-pigg-entry-base64']({ piggPath, offset: 0, storedSize: 3, archiveState })
  expect(await read()).toEqual({ ok: true, data: base64('old') })
  // The new file still has three bytes at offset 0, so the read itself would succeed. Only the
  // state shows that they belong to another archive.
  write({ 'program/data/a.pigg': 'newer' })
  expect(await read()).toEqual({ ok: false, error: 'The archive has changed. Index it again.' })
})

test('a small text that inflates without end is refused, and a damaged one, in words', async () => {
  const packed = deflateSync(Buffer.alloc(100_000))
  // The limit is one byte below the 100,000 that come out, and the expected size of 10 does not
  // help the data past it.
  await expect(inflateEither(packed, 10, 99_999)).rejects.toThrow('too large to be read at once')
  // Cutting off the first five bytes removes the zlib header and the start of the data.
  await expect(inflateEither(packed.subarray(5))).rejects.toThrow('packed data is damaged')
})

test('files are copied and written below their destination, an empty one too', async () => {
  const { handlers, root } = createAssets({ 'program/data/a.txt': 'new', 'program/out/a.txt': 'old' })
  const destinationRoot = join(root, '../out')
  const copy = (relativePath?: string) =>
    handlers['asset-viewer:copy-file-to-directory']({
      sourceFilePath: join(root, 'a.txt'),
      destinationRoot,
      relativePath,
    })
  // Without a relative path the copy takes the name of its source, and the old file there is
  // replaced.
  expect(await copy()).toEqual({ ok: true, destinationPath: join(destinationRoot, 'a.txt') })
  expect(await copy('x/y/b.txt')).toMatchObject({ ok: true })
  expect(readFileSync(join(destinationRoot, 'a.txt'), 'utf8')).toBe('new')
  expect(readFileSync(join(destinationRoot, 'x/y/b.txt'), 'utf8')).toBe('new')

  const write = (dataBase64?: string) =>
    handlers['asset-viewer:write-base64-to-directory']({ destinationRoot, relativePath: 'empty', dataBase64 })
  // Missing data is refused, but an empty text is valid and makes an empty file.
  expect(await write()).toEqual({ ok: false, error: 'Invalid write request.' })
  expect(await write('')).toMatchObject({ ok: true })
  expect(statSync(join(destinationRoot, 'empty')).size).toBe(0)
})

test('a cancelled dialog answers null, a picked archive approves itself alone', async () => {
  const { handlers, folder, picks, security, write } = createTestHost()
  write({ 'games/a.pigg': '' })
  // The folder exists, so the refusal at the end is not for want of it.
  mkdirSync(join(folder, 'games/sub'))
  // Nothing has been put into picks yet, which stands for a cancelled dialog.
  expect(await handlers['asset-viewer:pick-pigg-file'](undefined)).toBeNull()
  picks.push(join(folder, 'games/a.pigg'))
  expect(await handlers['asset-viewer:pick-pigg-file'](undefined)).toBe(join(folder, 'games/a.pigg'))
  expect(security.scope.isPathAllowed(join(folder, 'games/a.pigg'))).toBe(true)
  expect(security.scope.isPathAllowed(join(folder, 'games/sub'))).toBe(false)
})
