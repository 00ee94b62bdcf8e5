import { chromium } from '@playwright/test'
import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, readFileSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { findBrowsers } from '#host/shell/browsers.ts'
import { PAGE_ADDRESS } from '#host/shell/pageAddress.ts'
import { type Figure, sideBySide } from './figure.ts'

const RUNS = 7

/** Does the work with a temporary folder. */
async function withFolder<T>(work: (folder: string) => Promise<T>): Promise<T> {
  const folder = mkdtempSync(join(tmpdir(), 'tessmark-bench-'))
  try {
    return await work(folder)
  } finally {
    // The browser's child processes still write for a moment after it has ended.
    await rm(folder, { recursive: true, force: true, maxRetries: 20 })
  }
}

/** Does the work while the program runs, and ends the program even if the work fails. */
async function withProgram<T>(
  program: string,
  args: readonly string[],
  env: NodeJS.ProcessEnv,
  work: (child: ChildProcess) => Promise<T>,
): Promise<T> {
  const child = spawn(program, args, { stdio: 'ignore', env: { ...process.env, ...env } })
  const ended = new Promise(resolve => child.once('exit', resolve))
  try {
    return await work(child)
  } finally {
    child.kill('SIGTERM')
    await ended
  }
}

/** Waits until the browser shows the page, and returns the address of its debugging port. */
async function whenShown(browserFolder: string, pageAddress: string): Promise<string> {
  for (;;) {
    try {
      const port = readFileSync(join(browserFolder, 'DevToolsActivePort'), 'utf8').split('\n')[0]
      const address = `http://127.0.0.1:${port}`
      if ((await (await fetch(`${address}/json/list`)).text()).includes(pageAddress)) return address
    } catch {
      // The browser is still starting.
    }
    await wait(20)
  }
}

/** When the page first painted something, as `Date.now()` counts. */
async function firstPaint(browserFolder: string, pageAddress: string): Promise<number> {
  const address = await whenShown(browserFolder, pageAddress)
  // Attaching to the browser slows it down, so the page may paint first.
  await wait(1000)
  const browser = await chromium.connectOverCDP(address)
  const page = browser.contexts()[0]?.pages()[0]
  const painted = await page?.evaluate(async () => {
    const paint = () => performance.getEntriesByName('first-contentful-paint')[0]
    while (!paint()) await new Promise(resolve => setTimeout(resolve, 20))
    return performance.timeOrigin + (paint()?.startTime ?? 0)
  })
  await browser.close()
  return painted ?? Number.NaN
}

const withTessmark = <T>(work: (browserFolder: string, child: ChildProcess) => Promise<T>) =>
  withFolder(folder => {
    const env = { TESSMARK_USER_DATA: folder, TESSMARK_BROWSER_ARGS: '--remote-debugging-port=0' }
    return withProgram(process.execPath, ['build/host/main.mjs'], env, child => work(join(folder, 'browser'), child))
  })

async function tessmarkToPaint() {
  const started = Date.now()
  return (await withTessmark(browserFolder => firstPaint(browserFolder, PAGE_ADDRESS))) - started
}

/** Starts the same browser with a page of one word. */
const bareWindowToPaint = () =>
  withFolder(async folder => {
    const switches = [
      `--user-data-dir=${folder}`,
      '--remote-debugging-port=0',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--window-size=1400,900',
      ...(process.env.DISPLAY ? [] : ['--headless']),
      ...(process.getuid?.() === 0 ? ['--no-sandbox', '--test-type'] : []),
      '--app=data:text/html,<title>bare</title><p>bare',
    ]
    const started = Date.now()
    const painted = () => firstPaint(folder, 'data:text/html')
    return (await withProgram(findBrowsers()[0]?.program ?? '', switches, {}, painted)) - started
  })

function residentMegabytes(pid: number | undefined): number {
  const kilobytes = /VmRSS:\s+(\d+)/.exec(readFileSync(`/proc/${pid}/status`, 'utf8'))?.[1]
  return Number(kilobytes) / 1024
}

const hostMemory = () =>
  withTessmark(async (browserFolder, child) => {
    await firstPaint(browserFolder, PAGE_ADDRESS)
    return residentMegabytes(child.pid)
  })

export default [
  {
    name: 'launch to the first painted splash, against a bare window',
    unit: 'ms',
    aim: 1.4,
    measure: () => sideBySide(RUNS, tessmarkToPaint, bareWindowToPaint),
  },
  {
    name: "the host's own memory, against 100 MB",
    unit: 'MB',
    aim: 1,
    measure: async () => ({ ours: await hostMemory(), limit: 100 }),
  },
] satisfies Figure[]
