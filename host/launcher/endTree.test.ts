import { type ChildProcess, spawn } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { endTree } from './endTree.ts'

afterEach(() => void vi.unstubAllEnvs())

/** Starts a program that writes without end and can't be asked to stop. */
const SCRIPT = `sh -c 'trap "" TERM; while :; do echo line >> written; sleep 0.02; done' & wait`

/** Ends a group of processes, where Windows knows trees. It is asked first, in vain, and then forced. */
const TASKKILL = `#!/bin/sh
echo "$*" >> "$0.asked"
[ "$2" = /f ] && kill -KILL "-$4"
exit 0
`

test.skipIf(process.platform === 'win32').each(['linux', 'win32'] as const)(
  'on %s what a child has started ends with it',
  async platform => {
    const folder = mkdtempSync(join(tmpdir(), 'tessmark-tree-'))
    onTestFinished(() => rmSync(folder, { recursive: true }))
    writeFileSync(join(folder, 'taskkill.exe'), TASKKILL, { mode: 0o755 })
    vi.stubEnv('PATH', `${folder}:${process.env.PATH}`)

    const child: ChildProcess = spawn('sh', ['-c', SCRIPT], { cwd: folder, detached: true })
    const written = join(folder, 'written')
    await expect.poll(() => existsSync(written)).toBe(true)
    await endTree(child, platform)
    const { size } = statSync(written)
    await wait(100)
    expect(statSync(written).size).toBe(size)
    if (platform === 'win32') {
      expect(readFileSync(join(folder, 'taskkill.exe.asked'), 'utf8')).toBe(
        `/t /pid ${child.pid}\n/t /f /pid ${child.pid}\n`,
      )
    }
  },
)
