/*
 * Checks on a real temporary folder that a file is replaced completely or not at all. The tests
 * look at the content that remains and at the folder listing, where a forgotten temporary file
 * would show up.
 */
import { chmodSync, lstatSync, readFileSync, readdirSync, symlinkSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { createTestHost } from './testHost.ts'
import { copyFileWhole, writeFileWhole } from './writeFile.ts'

test('writes of one file end in the order in which they were asked for, and leave nothing beside it', async () => {
  const { programFolder } = createTestHost()
  const path = join(programFolder, 'a.json')
  // The lengths fall from 30,000 to 1,000, so the last request is the shortest. Any other length
  // means that writes overtook each other.
  await Promise.all(Array.from({ length: 30 }, (_, round) => writeFileWhole(path, 'x'.repeat(30_000 - round * 1000))))
  expect(readFileSync(path, 'utf8')).toHaveLength(1000)
  expect(readdirSync(programFolder)).toEqual(['a.json'])
})

test('a failed write leaves the old file and nothing beside it', async () => {
  const { programFolder, write } = createTestHost()
  write({ 'program/a.txt': 'old', 'program/folder/': '' })
  await expect(copyFileWhole(join(programFolder, 'folder'), join(programFolder, 'a.txt'))).rejects.toThrow('not a file')
  // A file can't be renamed over a folder, so this fails after the temporary file was written and
  // tests its removal.
  await expect(writeFileWhole(join(programFolder, 'folder'), 'x')).rejects.toThrow()
  expect(readdirSync(programFolder)).toEqual(['a.txt', 'folder'])
  expect(readFileSync(join(programFolder, 'a.txt'), 'utf8')).toBe('old')
})

test('a write-protected source is copied, also over a write-protected file', async () => {
  const { programFolder, write } = createTestHost()
  write({ 'program/a.txt': 'old', 'program/source.txt': 'new' })
  // Windows refuses to replace a read-only file until `renameOver` has lifted the mark.
  for (const name of ['source.txt', 'a.txt']) chmodSync(join(programFolder, name), 0o444)
  await copyFileWhole(join(programFolder, 'source.txt'), join(programFolder, 'a.txt'))
  expect(readFileSync(join(programFolder, 'a.txt'), 'utf8')).toBe('new')
})

// Windows lets only developers and administrators link files.
test.skipIf(process.platform === 'win32')('a link stays a link', async () => {
  const { programFolder, write } = createTestHost()
  write({ 'program/a.txt': 'old' })
  symlinkSync(join(programFolder, 'a.txt'), join(programFolder, 'link'))
  // The link is resolved first; a rename over its own path would replace it with a plain file.
  await writeFileWhole(join(programFolder, 'link'), 'new')
  expect(lstatSync(join(programFolder, 'link')).isSymbolicLink()).toBe(true)
  expect(readFileSync(join(programFolder, 'a.txt'), 'utf8')).toBe('new')
})
