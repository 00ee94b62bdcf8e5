/*
 * Checks who becomes the only program of a folder, with real sockets or pipes. Other programs are
 * played by small Node scripts, which die or close at a chosen moment. Each such case has a folder
 * of its own, so that the servers don't meet.
 */
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { becomeOnlyProgram, meetingPoint } from './oneProgram.ts'

const folder = mkdtempSync(join(tmpdir(), 'tessmark-one-'))
afterAll(() => rmSync(folder, { recursive: true }))

const show = async () => {}

test('the second start gives way and is noticed by the first', async () => {
  const shown: string[] = []
  const showFirst = async () => void shown.push('first')
  expect(await becomeOnlyProgram(folder, showFirst)).toBe(true)
  // The first server runs in this same process and answers the call only after `showFirst` is
  // done, so `shown` is filled by the next line.
  expect(await becomeOnlyProgram(folder, show)).toBe(false)
  expect(shown).toEqual(['first'])
})

test.skipIf(process.platform === 'win32')('what a killed program left behind is taken over', async () => {
  const place = join(folder, 'killed')
  // SIGKILL leaves no time to clean up, so the socket's file stays without a listener.
  const script = `require('fs').mkdirSync('${place}');
    require('net').createServer().listen('${meetingPoint(place)}', () => process.kill(process.pid, 'SIGKILL'))`
  spawnSync(process.execPath, ['-e', script])
  expect(existsSync(meetingPoint(place))).toBe(true)
  expect(await becomeOnlyProgram(place, show)).toBe(true)
})

test.skipIf(process.platform === 'win32')('a start while the first window closes waits for its end', async () => {
  const place = join(folder, 'closing')
  // Takes the call but exits after 300 ms without an answer, as a closing program would.
  const script = `import { mkdirSync } from 'node:fs'
    import { createServer } from 'node:net'
    mkdirSync('${place}')
    createServer(() => setTimeout(() => process.exit(), 300)).listen('${meetingPoint(place)}')`
  spawn(process.execPath, ['--input-type=module', '-e', script])
  // Calling before the script listens would test an ordinary first start.
  await expect.poll(() => existsSync(meetingPoint(place))).toBe(true)
  expect(await becomeOnlyProgram(place, show)).toBe(true)
})

test('a long folder name still gives a socket that the system takes', () => {
  // The folder's path has 201 characters, so the socket moves to the system's temporary folder.
  expect(meetingPoint(`/${'long/'.repeat(40)}`, 'linux').length).toBeLessThan(108)
  expect(meetingPoint('C:\\Users\\me', 'win32')).toMatch(/^\\\\\.\\pipe\\tessmark-[0-9a-f]+$/)
})
