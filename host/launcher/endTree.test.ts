/*
 * Checks with real processes that ending a child also ends what it has started. The child starts a
 * writer that ignores SIGTERM and keeps appending to a file; after `endTree`, that file must stop
 * growing. Outside Windows, the Windows way is tried too, with a made-up `taskkill.exe` that is
 * found first in PATH and records its arguments.
 */
import { existsSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { addProgram } from '../madeUpPrograms.ts'
import { endTree } from './endTree.ts'
import { spawnOutliving } from './spawnOutliving.ts'

afterEach(() => void vi.unstubAllEnvs())

/** Writes without end and can't be asked to stop. */
const WRITER = `process.on('SIGTERM', () => {})
setInterval(() => require('node:fs').appendFileSync('written', 'line'), 20)`
const STARTER = `require('node:child_process').spawn(process.execPath, ['writer.cjs'], { stdio: 'ignore' })`

/**
 * Ends a group of processes, where Windows knows trees. It is asked first, in vain, and then forced, since there is no
 * job here that could be ended.
 */
const TASKKILL = `const [, self, ...args] = process.argv
require('node:fs').appendFileSync(self + '.asked', args.join(' ') + '\\n')
if (args[1] === '/f') process.kill(-args[3], 'SIGKILL')`

const isWindows = process.platform === 'win32'

test.each(isWindows ? (['win32'] as const) : (['linux', 'win32'] as const))(
  'on %s what a child has started ends with it',
  async platform => {
    const folder = mkdtempSync(join(tmpdir(), 'tessmark-tree-'))
    onTestFinished(() => rmSync(folder, { recursive: true, maxRetries: 10 }))
    if (!isWindows) {
      addProgram(folder, 'taskkill.exe', TASKKILL)
      vi.stubEnv('PATH', `${folder}:${process.env.PATH}`)
    }

    writeFileSync(join(folder, 'writer.cjs'), WRITER)
    writeFileSync(join(folder, 'starter.cjs'), STARTER)
    const child = spawnOutliving('node', ['starter.cjs'], folder, platform)
    const written = join(folder, 'written')
    // Until the file exists, the writer may not run yet, and ending the tree would prove nothing.
    await expect.poll(() => existsSync(written)).toBe(true)
    await endTree(child, platform)
    const { size } = statSync(written)
    // A writer that still ran would append about five times in this span, once every 20 ms.
    await wait(100)
    expect(statSync(written).size).toBe(size)
    if (platform === 'win32' && !isWindows) {
      // Two calls in this order: the polite one without `/f`, and the forced one after the wait
      // for the first has run out.
      expect(readFileSync(join(folder, 'taskkill.exe.asked'), 'utf8')).toBe(
        `/t /pid ${child.pid}\n/t /f /pid ${child.pid}\n`,
      )
    }
  },
)
