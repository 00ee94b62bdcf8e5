/*
 * Compares the three ways of listing a folder when it is missing, is really a file, or contains a
 * link.
 */
import { mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { listFolder, listIfThere, scanFolder } from './listFolder.ts'

test('what can not be read fails for those who write, is passed over for those who look, and is never a link', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-list-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const [file, missing] = [join(folder, 'file'), join(folder, 'missing')]
  writeFileSync(file, '')
  // The link leads to an existing folder, yet must count as neither file nor folder.
  symlinkSync(folder, join(folder, 'link'), 'junction')

  const listed = await listFolder(folder)
  expect(listed.filter(entry => entry.isFile() || entry.isDirectory()).map(({ name }) => name)).toEqual(['file'])
  expect(await listIfThere(missing)).toEqual([])
  await expect(listFolder(missing)).rejects.toThrow('ENOENT')
  // Only a missing folder counts as empty; a file in its place is still an error.
  await expect(listIfThere(file)).rejects.toThrow('ENOTDIR')
  expect(await scanFolder(file)).toBeUndefined()
})
