/*
 * Runs `inWorkspace` against real lock files in a test server's folder and real child processes.
 * The table writes a lock of a given text and age, lets a run without patience meet it, and
 * matches the result of the work or the message of the error against one pattern. The other tests
 * cover how the awaited program is named, waiting with patience, and a lock that can't be removed.
 */
import { spawn } from 'node:child_process'
import { mkdirSync, readdirSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { inWorkspace } from './inWorkspace.ts'
import { nameLastStarted } from './runsSince.ts'
import { createTestServer } from './testServer.ts'
import { openWorkspace } from './workspace.ts'

const ANOTHER = /^Another run is at work on this server\. Try again when it has ended\.$/
const ANOTHER_NAMED =
  /^Another run is at work on this server: \S+, process \d+\. Try again when it has ended\. If it hangs, end that process/
const ELSEWHERE =
  /on the computer COLLEAGUES-PC\. Try again when it has ended\. If nothing runs there, remove .*lock\.$/
const DONE = /^done$/

function startSleeper(): number {
  const child = spawn(process.execPath, ['-e', 'setTimeout(() => {}, 60000)'])
  // Without this, the child would outlive its test by up to a minute.
  onTestFinished(() => void child.kill())
  return child.pid ?? 0
}

// Each row gives the end of the title, the lock's text, its age in seconds and the outcome. The
// text is a function so that a sleeper starts inside its own test, which then ends it. An empty
// lock of 10 seconds is past the 5 it may take to be written, and 100,000 seconds are past the
// 86,400 of a day, which 3600 are not.
test.each([
  ['is just being written', () => '', 0, ANOTHER],
  ['a full disk has left empty', () => '', 10, DONE],
  ['names a run that goes on', () => String(process.pid), 0, ANOTHER_NAMED],
  ['names a binner that goes on', () => `999999999 ${startSleeper()}`, 0, ANOTHER_NAMED],
  ['names a run that has ended', () => '999999999', 0, DONE],
  ['names a program that has got the number of its holder since', () => String(startSleeper()), 60, DONE],
  ['names a run on another computer', () => '999999999\nCOLLEAGUES-PC', 3600, ELSEWHERE],
  ['came with a server from another computer', () => '999999999\nCOLLEAGUES-PC', 100_000, DONE],
])('a lock that %s', async (_, text, secondsAgo, outcome) => {
  const workspace = openWorkspace(createTestServer().ouroRoot)
  mkdirSync(workspace.notes)
  writeFileSync(workspace.lock, text())
  const written = Date.now() / 1000 - secondsAgo
  // The age of a lock is read from the file's modification time, so that is set back here, in
  // seconds.
  utimesSync(workspace.lock, written, written)
  const work = inWorkspace(workspace, async () => 'done')
  expect(await work.catch((error: Error) => error.message)).toMatch(outcome)
  // The folder is empty only if the old lock gave way and the run then removed its own.
  if (outcome === DONE) expect(readdirSync(dirname(workspace.lock))).toEqual([])
})

test('the program that a run waits for is named, and not the console that Windows gives it', () => {
  // Each line holds a process, its parent and its name. From 10 the way leads over 12 to 14, past
  // both consoles.
  const listing = '4 0 System\n10 4 node.exe\n11 10 conhost.exe\n12 10 node.exe\n13 12 conhost.exe\n14 12 binner.exe\n'
  expect(nameLastStarted(10, listing)).toBe('binner.exe, process 14')
})

test('a run that is about to end is waited for', async () => {
  const workspace = openWorkspace(createTestServer().ouroRoot)
  mkdirSync(workspace.notes)
  const binner = startSleeper()
  writeFileSync(workspace.lock, `999999999 ${binner}`)
  // The lock is looked at every 200 ms, so the end of the sleeper is noticed long before the 20
  // seconds are over.
  setTimeout(() => process.kill(binner), 500)
  expect(await inWorkspace(workspace, async () => 'done', 20_000)).toBe('done')
})

test('what was done stays done when the lock can not be removed', async () => {
  const workspace = openWorkspace(createTestServer().ouroRoot)
  const work = inWorkspace(workspace, async () => {
    rmSync(workspace.lock)
    // A folder in the lock's place makes `rm` fail even with `force`, since it isn't told to be
    // recursive.
    mkdirSync(workspace.lock)
    return 'done'
  })
  expect(await work).toBe('done')
})
