import { type Page, test as base, chromium, expect } from '@playwright/test'
import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { PAGE_ADDRESS } from '#host/shell/pageAddress.ts'
import { makeDesktopStandIns } from './desktopStandIns.ts'

/**
 * The real program for a test. How to use it:
 *
 *     import { expect, test } from './program.ts'
 *
 *     test('a saved power is listed', async ({ page, program }) => {
 *       await program.goTo('/CreateTemporaryPower?id=1')
 *       await page.getByRole('button', { name: 'Save' }).click()
 *     })
 *
 * All tests of a file share one running program, because the splash takes four seconds a start. Each test begins on
 * the main page with what earlier tests have stored; name your records so that nobody else's are in the way, or call
 * `program.startAfresh()` first. `program.folder` is an empty folder of this program's own that the host may use.
 * `program.desktop.choose(path)` answers the next folder dialog; `program.desktop.opened()` lists what went to the
 * system's opener; `program.log()` is everything the host has printed.
 *
 * A test that needs a start of its own takes `startProgram` and stops what it has started.
 * Run one file with `npm run e2e -- home`.
 */
export const test = base.extend<
  { page: Page; program: Program },
  { programOfFile: (file: string) => Promise<Program> }
>({
  programOfFile: [
    // Playwright reads the names of what a fixture needs from its first argument; this one needs nothing.
    // oxlint-disable-next-line no-empty-pattern
    async ({}, give) => {
      let running: { file: string; program: Program } | undefined
      const end = async () => {
        await running?.program.stop()
        if (running) rmSync(running.program.folder, { recursive: true, force: true })
      }
      await give(async file => {
        if (running?.file === file) return running.program
        await end()
        running = { file, program: await startProgram(makeFolder()) }
        await running.program.pastSplash()
        return running.program
      })
      await end()
    },
    { scope: 'worker' },
  ],
  program: async ({ programOfFile }, give, { file }) => give(await programOfFile(file)),
  page: async ({ program }, give) => {
    await program.goTo('/')
    // On a busy machine a form of the last test may still stand there, and would take the typing of the next.
    await expect(program.page.getByRole('heading', { name: 'Workbench' })).toBeVisible()
    await give(program.page)
  },
})

export { expect }

export type Program = Awaited<ReturnType<typeof startProgram>>

export const makeFolder = () => mkdtempSync(join(tmpdir(), 'tessmark-e2e-'))

const hostScript = () => join(process.env.TESSMARK_TEST_BUILD ?? process.cwd(), 'build', 'host', 'main.mjs')

/** The program's environment: unseen, on its own user-data folder, with a door for Playwright. */
function environment(folder: string, path: string): NodeJS.ProcessEnv {
  const { DISPLAY: _display, WAYLAND_DISPLAY: _wayland, ...rest } = process.env
  return {
    ...rest,
    PATH: path,
    TESSMARK_USER_DATA: join(folder, 'user-data'),
    TESSMARK_BROWSER_ARGS: '--remote-debugging-port=0',
  }
}

/** A test that fails or runs out of time leaves no program behind. */
function startHost(env: NodeJS.ProcessEnv) {
  const child = spawn(process.execPath, [hostScript()], { env, stdio: ['ignore', 'pipe', 'pipe'] })
  const endToo = () => child.kill('SIGKILL')
  process.once('exit', endToo)
  child.once('exit', () => process.off('exit', endToo))
  return child
}

function collectOutput(child: ChildProcess) {
  let text = ''
  const add = (piece: Buffer) => {
    text += piece.toString()
  }
  child.stdout?.on('data', add)
  child.stderr?.on('data', add)
  return () => text
}

const ended = (child: ChildProcess) =>
  new Promise<number | null>(resolve => {
    if (child.exitCode !== null || child.signalCode !== null) resolve(child.exitCode)
    else child.once('exit', resolve)
  })

/** Attaches once the program's own page is there, so that Playwright takes no part in the start. */
async function attach(portFile: string): Promise<Page> {
  const address = () => `http://127.0.0.1:${readFileSync(portFile, 'utf8').split('\n')[0]}`
  await expect(async () => {
    const targets = await fetch(`${address()}/json/list`)
    expect(await targets.text()).toContain(PAGE_ADDRESS)
  }).toPass({ intervals: [50] })
  const browser = await chromium.connectOverCDP(address())
  const page = browser.contexts()[0]?.pages()[0]
  if (!page) throw new Error('The program shows no page.')
  await page.waitForURL(`${PAGE_ADDRESS}**`)
  // Without a graphics card each program would keep a processor busy with drawing embers.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  return page
}

/** Asks the program to end at its first word, when its browser is only starting. Answers its exit code. */
export async function startAndEnd(folder: string) {
  const child = startHost(environment(folder, makeDesktopStandIns(folder).path))
  child.stderr.pipe(process.stderr)
  child.stdout.once('data', () => child.kill('SIGTERM'))
  return ended(child)
}

/** Starts the program on a folder, where it finds what an earlier start has left. */
export async function startProgram(folder: string) {
  const desktop = makeDesktopStandIns(folder)
  const env = environment(folder, desktop.path)
  const portFile = join(folder, 'user-data', 'browser', 'DevToolsActivePort')
  rmSync(portFile, { force: true })
  const child = startHost(env)
  const log = collectOutput(child)
  const page = await attach(portFile)

  return {
    page,
    folder,
    desktop,
    log,
    ended: () => ended(child),

    /** Waits until the page behind the splash is there, which takes four seconds on a machine that has nothing else to do. */
    pastSplash: () => page.getByRole('banner').waitFor(),

    /** Goes to a page by its route, as a link of the program does. */
    async goTo(route: string) {
      await page.evaluate(address => location.assign(address), `#${route}`)
    },

    /** Empties the page's store and loads the page again, splash included. */
    async startAfresh() {
      await page.evaluate(() => localStorage.clear())
      await page.reload()
      await expect(page.getByRole('banner')).toBeVisible()
    },

    /** A second start on the same folder. Answers what it printed. */
    async startAgain(): Promise<string> {
      const second = startHost(env)
      const output = collectOutput(second)
      await ended(second)
      return output()
    },

    /** Ends the program as closing its window would, and waits for it. */
    async stop() {
      // Windows knows no way to ask a program without a window.
      if (process.platform === 'win32') await page.close()
      else child.kill('SIGTERM')
      await ended(child)
    },

    /** Ends the host without a warning. */
    async kill() {
      child.kill('SIGKILL')
      await ended(child)
    },
  }
}
