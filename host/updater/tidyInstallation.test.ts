/*
 * Runs the tidying on a made-up installation with real folders, and compares what is left.
 */
import { readdirSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { createTestHost } from '../testHost.ts'
import { tidyInstallation } from './tidyInstallation.ts'

test('of the versions, the one that runs, the one before it and one that is being installed stay', async () => {
  const { folder, write } = createTestHost()
  const versions = ['0.9.0', '0.10.0-beta.1', '0.10.0', '0.11.0', '0.12.0']
  write(Object.fromEntries(versions.map(version => [`Tessmark/app-${version}/node.exe`, ''])))
  // `app-mine` has no version in its name, so it must stay, like the notes.
  write({ 'Tessmark/update/Tessmark-Setup.exe': '', 'Tessmark/notes.txt': '', 'Tessmark/app-mine/a': '' })
  // In seconds, as `utimesSync` takes them: 8000 are more than the hour after which a folder is
  // abandoned.
  const hoursAgo = Date.now() / 1000 - 8000
  // Only 0.11.0 is aged, and only after its file is written, which would renew the time. The
  // untouched 0.12.0 passes for an installation under way.
  utimesSync(join(folder, 'Tessmark/app-0.11.0'), hoursAgo, hoursAgo)

  await tidyInstallation(join(folder, 'Tessmark/app-0.10.0'))
  expect(readdirSync(join(folder, 'Tessmark')).toSorted()).toEqual([
    'app-0.10.0',
    'app-0.10.0-beta.1',
    'app-0.12.0',
    'app-mine',
    'notes.txt',
  ])
})
