import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { spawnOutliving } from './spawnOutliving.ts'

/** Prints more than any pipe holds, and leaves a file at its end. */
const SCRIPT = 'echo started; sleep 0.2; head -c 1000000 /dev/zero; echo trouble >&2; : > done'

test.skipIf(process.platform === 'win32')('started as on Windows, a program goes on when nobody listens', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-outliving-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const child = spawnOutliving('sh', ['-c', SCRIPT], folder, 'win32')
  expect(String(await new Promise(resolve => child.stdout.once('data', resolve)))).toBe('started\n')
  child.stdout.destroy()
  child.stderr.destroy()
  await expect.poll(() => existsSync(join(folder, 'done'))).toBe(true)
})
