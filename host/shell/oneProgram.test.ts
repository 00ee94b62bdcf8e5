import { spawnSync } from 'node:child_process'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { becomeOnlyProgram, meetingPoint } from './oneProgram.ts'

const folder = mkdtempSync(join(tmpdir(), 'tessmark-one-'))
afterAll(() => rmSync(folder, { recursive: true }))

test('the second start gives way and is noticed by the first', async () => {
  const shown = new Promise<void>(resolve => void becomeOnlyProgram(folder, resolve))
  await expect.poll(() => existsSync(meetingPoint(folder))).toBe(true)
  expect(await becomeOnlyProgram(folder, () => undefined)).toBe(false)
  await shown
})

test.skipIf(process.platform === 'win32')('what a killed program left behind is taken over', async () => {
  const place = join(folder, 'killed')
  const script = `require('fs').mkdirSync('${place}');
    require('net').createServer().listen('${meetingPoint(place)}', () => process.kill(process.pid, 'SIGKILL'))`
  spawnSync(process.execPath, ['-e', script])
  expect(existsSync(meetingPoint(place))).toBe(true)
  expect(await becomeOnlyProgram(place, () => undefined)).toBe(true)
})

test('a long folder name still gives a socket that the system takes', () => {
  expect(meetingPoint(`/${'long/'.repeat(40)}`, 'linux').length).toBeLessThan(108)
  expect(meetingPoint('C:\\Users\\me', 'win32')).toMatch(/^\\\\\.\\pipe\\tessmark-[0-9a-f]+$/)
})
