/*
 * Starts made-up programs in place of browsers, and checks which one is taken and what the error
 * says when none is. One exits, one never answers, and one understands only the text form of the
 * messages. Patience is shortened, so that a silent program costs half a second.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, onTestFinished, test, vi } from 'vitest'
import { addProgram } from '../madeUpPrograms.ts'
import { startBrowser } from './startBrowser.ts'

const folder = mkdtempSync(join(tmpdir(), 'tessmark-start-'))
afterAll(() => rmSync(folder, { recursive: true }))

/** Stands in for a browser: a program that has the pipe where browsers have it. */
const addBrowser = (name: string, script: string) => ({ program: addProgram(folder, name, script), isSnap: false })

const ENDING = addBrowser('ending', 'process.exit(1)')
const SILENT = addBrowser('silent', 'setInterval(() => {}, 1000)')
const OLD = addBrowser(
  'old',
  `if (process.env.__COMPAT_LAYER) process.exit() // As Edge does, which then runs on in a process of its own.
  const { createReadStream, writeSync } = require('node:fs')
  createReadStream('', { fd: 3 }).on('data', bytes => {
    const asked = bytes.toString().startsWith('{')
    const answer = asked ? { id: 1, result: { userAgent: 'Old' } } : { error: { message: 'JSON: invalid token' } }
    writeSync(4, JSON.stringify(answer) + '\\0')
  })`,
)

/** A busy machine may take long to start a program, so only what never answers is waited for briefly. */
const start = (browsers: (typeof OLD)[], last = 30_000) => startBrowser(browsers, () => [], { usual: 500, last })

test.skipIf(process.platform === 'win32')('the first one that answers is taken, also in text', async () => {
  // The old browser exits if it inherits this variable, so its answer proves that the variable was
  // removed.
  vi.stubEnv('__COMPAT_LAYER', 'DetectorsAppHealth')
  onTestFinished(() => void vi.unstubAllEnvs())
  // `ENDING` fails in both forms, `SILENT` is given up after 500 ms without a try in text, and
  // `OLD` refuses the binary form before it answers in text.
  const browser = await start([ENDING, SILENT, OLD])
  expect(browser.userAgent).toBe('Old')
  browser.kill()
  await browser.ended
})

test.skipIf(process.platform === 'win32').each([
  ['ended at once', ENDING, undefined, 'ended as soon as Tessmark had started it'],
  ['stays silent', SILENT, 500, 'policy may forbid remote debugging'],
])('with none left, one sentence says why: it %s', async (_, browser, patience, reason) => {
  // A single browser is also the last one, so `last` applies: 500 ms for the silent one, and 30 s
  // for the other, whose exit settles it sooner.
  await expect(start([browser], patience)).rejects.toThrow(reason)
})
