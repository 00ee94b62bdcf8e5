/*
 * Checks which browsers are found and in what order. Most cases replace the reading of files with
 * a table or a function, so they run alike on every platform; the last one uses real files to
 * check how a snap is recognised.
 */
import { chmodSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { type ProgramFile, findBrowsers } from './browsers.ts'

const DEB = (realPath: string): ProgramFile => ({ realPath, isSnap: false })
const SNAP: ProgramFile = { realPath: '/usr/bin/snap', isSnap: true }
const PATH = '/usr/bin:/bin'

/**
 * Files are listed by the path that is looked up. Of several names for one program the first one
 * tried is kept, and all snaps count as one program even if their real paths differ.
 */
const MACHINES: [machine: string, files: Record<string, ProgramFile>, expected: string[]][] = [
  [
    'Debian, where one folder has two names',
    { '/usr/bin/chromium': DEB('/usr/bin/chromium'), '/bin/chromium': DEB('/usr/bin/chromium') },
    ['/usr/bin/chromium'],
  ],
  [
    'Ubuntu with Chromium alone, which its old name leads to as well',
    {
      '/snap/bin/chromium': SNAP,
      '/usr/bin/chromium-browser': { realPath: '/usr/bin/chromium-browser', isSnap: true },
    },
    ['/snap/bin/chromium'],
  ],
  [
    'Ubuntu with Chrome beside it',
    {
      '/snap/bin/chromium': SNAP,
      '/usr/bin/google-chrome': DEB('/opt/google/chrome/google-chrome'),
      '/usr/bin/google-chrome-stable': DEB('/opt/google/chrome/google-chrome'),
    },
    ['/usr/bin/google-chrome', '/snap/bin/chromium'],
  ],
  ['a machine without any', {}, []],
]

test.each(MACHINES)('%s', (_, files, expected) => {
  // A path that the table lacks gives undefined, just as a missing file does.
  const found = findBrowsers('linux', { PATH }, path => files[path])
  expect(found.map(({ program }) => program)).toEqual(expected)
})

test('on Windows Edge comes before Chrome, in the order of the folders', () => {
  // PROGRAMFILES is left unset, and is skipped: two programs in two folders make four places.
  const env = { 'PROGRAMFILES(X86)': 'C:\\P86', LOCALAPPDATA: 'C:\\L' }
  expect(findBrowsers('win32', env, DEB).map(({ program }) => program)).toEqual([
    'C:\\P86\\Microsoft\\Edge\\Application\\msedge.exe',
    'C:\\L\\Microsoft\\Edge\\Application\\msedge.exe',
    'C:\\P86\\Google\\Chrome\\Application\\chrome.exe',
    'C:\\L\\Google\\Chrome\\Application\\chrome.exe',
  ])
})

test.skipIf(process.platform === 'win32')('a snap is known by its link, and by the script that calls it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-browsers-'))
  // The files must be executable, or the search passes over them.
  const addProgram = (name: string, script: string) => {
    writeFileSync(join(folder, name), `#!/bin/sh\n${script}\n`)
    chmodSync(join(folder, name), 0o755)
  }
  mkdirSync(join(folder, 'linked'))
  addProgram('snap', '')
  symlinkSync(join(folder, 'snap'), join(folder, 'linked', 'chromium'))
  // The snap folder's path within the script is what gives it away.
  addProgram('chromium-browser', 'exec /snap/bin/chromium "$@"')
  addProgram('google-chrome', 'exec "$HERE/chrome" "$@"')

  // A missing file gives an empty list, hence undefined rather than false.
  const isSnap = (name: string) => findBrowsers('linux', { TESSMARK_BROWSER: join(folder, name) })[0]?.isSnap
  expect(['linked/chromium', 'chromium-browser', 'google-chrome', 'missing'].map(isSnap)).toEqual([
    true,
    true,
    false,
    undefined,
  ])
  rmSync(folder, { recursive: true })
})
