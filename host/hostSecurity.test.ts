/*
 * Builds the security policy for a packaged program that was started from a downloads folder, and
 * checks that neither that folder nor a registered root widens what it may run or write.
 */
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { createHostSecurity, thisMachine } from './hostSecurity.ts'
import { createTestHost } from './testHost.ts'

test('a packaged program runs nothing from where it was started, and the page changes none of its versions', () => {
  const { folder, shell, write } = createTestHost()
  vi.spyOn(console, 'warn').mockReturnValue()
  write({ 'downloads/scripts/tessmark-master-pipeline.mjs': 'theirs', 'Tessmark/current.txt': 'app-1.2.0' })
  const programFolder = join(folder, 'Tessmark', 'app-1.2.0')
  const resourcesFolder = join(programFolder, 'resources')
  // The working folder holds a script of the same name, which must lose to the one under
  // `resources`.
  const machine = { ...thisMachine(), workingFolder: join(folder, 'downloads') }
  const security = createHostSecurity({ ...shell, programFolder, resourcesFolder }, machine)

  const script = security.resolveBundledAppPath('scripts', 'tessmark-master-pipeline.mjs')
  expect(script).toBe(join(resourcesFolder, 'app-files', 'scripts', 'tessmark-master-pipeline.mjs'))

  // The trusted root contains the program's own folder, yet `current.txt` in there stays
  // unwritable.
  security.registerTrustedRoot(folder)
  expect(security.assertPathWritable(join(folder, 'Tessmark', 'current.txt'), 'write')).toMatchObject({ ok: false })
})
