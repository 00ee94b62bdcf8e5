/*
 * Runs a real Node script by the Windows route and checks that it reaches its end after both of
 * its output pipes have been closed.
 */
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { spawnOutliving } from './spawnOutliving.ts'

/** Prints more than any pipe holds, and leaves a file at its end. */
const SCRIPT = `import { writeFileSync } from 'node:fs'
console.log('started')
await new Promise(resolve => setTimeout(resolve, 200))
console.log('x'.repeat(1_000_000))
console.error('trouble')
writeFileSync('done', '')`

test('started as on Windows, a program goes on when nobody listens', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-outliving-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  writeFileSync(join(folder, 'program.mjs'), SCRIPT)
  // The platform is passed in, so this route is tested on every system.
  const child = spawnOutliving('node', ['program.mjs'], folder, 'win32')
  // Listening starts before anything is awaited, or an early exit could be missed.
  const ended = new Promise(resolve => child.once('exit', resolve))
  expect(String(await new Promise(resolve => child.stdout.once('data', resolve)))).toBe('started\n')
  // The script pauses for 200 ms after its first line, so its large output meets a closed pipe.
  child.stdout.destroy()
  child.stderr.destroy()
  expect(await ended).toBe(0)
  expect(existsSync(join(folder, 'done'))).toBe(true)
})
