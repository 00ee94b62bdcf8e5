/*
 * Tests the search for definitions on real temporary folders with empty files, since names and
 * places alone decide what is found. Results are turned into relative paths with forward slashes,
 * so the expectations hold on every system.
 */
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, relative } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { findDefinitions } from './findDefinitions.ts'

/** Creates a folder with some empty files, and with links to folders in it. */
function makeFolder(files: readonly string[], links: Readonly<Record<string, string>> = {}): string {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-definitions-'))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }))
  for (const file of files) {
    mkdirSync(dirname(join(folder, file)), { recursive: true })
    writeFileSync(join(folder, file), '')
  }
  // Links come last, because the folders they are put into must exist by then. On Windows, a
  // junction needs no special rights but an absolute target; other systems ignore the type.
  for (const [link, target] of Object.entries(links)) symlinkSync(join(folder, target), join(folder, link), 'junction')
  return folder
}

/** The files that were found, by the paths that the page asks for. */
async function find(folder: string) {
  const found = await findDefinitions(folder)
  return Object.fromEntries(
    found.map(({ path, files }) => [path, files.map(file => relative(folder, file).replaceAll('\\', '/'))]),
  )
}

test('a server may have its data on another drive, and links that lead around in circles', async () => {
  const folder = makeFolder(
    ['bin/localdata/data/Defs/powers/A.powers', 'drive/defs/powers/A.powers', 'drive/defs/classes/PC_B.def'],
    {
      'bin/serverdata': 'drive',
      'bin/localdata/serverdata': 'drive',
      'drive/data': 'bin',
      'drive/defs/defs': 'drive/defs',
    },
  )
  // The path in localdata comes first, as the first file is the one that counts. The keys have
  // "Defs" even where the folder is "defs".
  expect(await find(join(folder, 'bin'))).toEqual({
    'data/Defs/powers/A.powers': ['localdata/data/Defs/powers/A.powers', 'serverdata/defs/powers/A.powers'],
    'data/Defs/classes/PC_B.def': ['serverdata/defs/classes/PC_B.def'],
  })
})

test('effects are found one folder deeper than powers', async () => {
  // AnimFX is the fifth folder down, the deepest that the search reaches; powers would be the
  // fourth.
  const effect = 'localdata/data/menu/Powers/AnimFX/Bolt.pfx'
  expect(await find(makeFolder([effect]))).toEqual({ 'menu/Powers/AnimFX/Bolt.pfx': [effect] })
})
