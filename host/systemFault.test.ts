/*
 * Checks the texts that users get for real errors of the file system, provoked in a temporary
 * folder or on a device.
 */
import { existsSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { messageOf } from './answer.ts'
import { writeFileWhole } from './writeFile.ts'

/**
 * Turns a success into a text too, so that a write which unexpectedly works fails the comparison.
 */
async function faultOf(work: Promise<unknown>): Promise<string> {
  const error = await work.then(
    () => 'It went well.',
    (reason: unknown) => reason,
  )
  return messageOf(error, 'No message.')
}

test('a failed write speaks of the file that was meant, in words', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-fault-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // The folder `none` is never made, so the write can't succeed.
  const missing = join(folder, 'none', 'a.txt')
  expect(await faultOf(writeFileWhole(missing, 'a'))).toBe(
    `${missing} is not there. It may have been moved, renamed or deleted.`,
  )
  // A folder in the place of the file makes the write fail, with a different error on Windows than
  // elsewhere.
  mkdirSync(join(folder, 'b.txt'))
  // Windows says no more than that it refuses.
  const reason =
    process.platform === 'win32' ? /^The system does not let Tessmark use .*b\.txt\./ : /b\.txt is a folder/
  expect(await faultOf(writeFileWhole(join(folder, 'b.txt'), 'a'))).toMatch(reason)
})

// Every write to this device fails for lack of room. Systems without it skip the test.
test.skipIf(!existsSync('/dev/full'))('a full disk is called one', async () => {
  expect(await faultOf(writeFile('/dev/full', 'a'))).toBe('The disk is full. Make room on it first.')
})
