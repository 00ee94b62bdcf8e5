import { type ChildProcess, spawn } from 'node:child_process'
import type { Readable, Writable } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import {
  BINARY_FORM,
  type BrowserConnection,
  type MessageForm,
  TEXT_FORM,
  connectBrowser,
} from './browserConnection.ts'
import type { Browser } from './browsers.ts'

/**
 * How long to wait for a browser's first answer. An administrator's policy can keep it silent for ever, a slow disk
 * only for a while.
 */
const PATIENCE_MS = 15_000
const LAST_PATIENCE_MS = 60_000

const FORMS: readonly { form: MessageForm; pipe: string }[] = [
  { form: BINARY_FORM, pipe: '--remote-debugging-pipe=cbor' },
  { form: TEXT_FORM, pipe: '--remote-debugging-pipe' },
]

export interface RunningBrowser {
  connection: BrowserConnection
  /** The browser's user agent, as pages see it. */
  userAgent: string
  /** Resolves with the browser's exit code; null when it was killed. */
  ended: Promise<number | null>
  kill(): void
}

/** Starts the first browser that answers. */
export async function startBrowser(
  browsers: readonly Browser[],
  switchesFor: (browser: Browser) => readonly string[],
  patience = { usual: PATIENCE_MS, last: LAST_PATIENCE_MS },
): Promise<RunningBrowser> {
  const silent: string[] = []
  for (const browser of browsers) {
    const switches = switchesFor(browser)
    for (const { form, pipe } of FORMS) {
      const child = spawnBrowser(browser.program, [pipe, ...switches])
      const answer = await firstAnswer(child, form, browser === browsers.at(-1) ? patience.last : patience.usual)
      if (typeof answer === 'object') return answer
      // A browser that doesn't know a form refuses it at once, or ends.
      if (answer === 'silent') {
        silent.push(browser.program)
        break
      }
    }
  }
  throw new Error(failureText(browsers, silent))
}

function failureText(browsers: readonly Browser[], silent: readonly string[]): string {
  if (silent.length > 0) {
    return `${silent.join(' and ')} can't be driven by Tessmark. An administrator's policy may forbid remote debugging ("RemoteDebuggingAllowed").`
  }
  const programs = browsers.map(({ program }) => program).join(' and ')
  return `${programs} ended as soon as Tessmark had started it. Started by hand in a terminal, it says why.`
}

function spawnBrowser(program: string, switches: readonly string[]) {
  // Windows gives this variable to programs that it watches. Edge then starts itself anew, and the pipe leads nowhere.
  const { __COMPAT_LAYER: _watched, ...env } = process.env
  return spawn(program, switches, { env, stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] })
}

/** Asks the browser for its version, and ends it if it gives no answer. */
async function firstAnswer(
  child: ChildProcess,
  form: MessageForm,
  patience: number,
): Promise<RunningBrowser | 'silent' | 'refused'> {
  const ended = new Promise<number | null>(resolve => {
    child.once('exit', resolve)
    child.once('error', () => resolve(null))
  })
  const connection = connectBrowser(child.stdio[3] as Writable, child.stdio[4] as Readable, form)
  const silence = new AbortController()
  const version = await Promise.race([
    connection.send('Browser.getVersion').catch(() => 'refused' as const),
    ended.then(() => 'refused' as const),
    wait(patience, 'silent' as const, { signal: silence.signal }).catch(() => 'refused' as const),
  ])
  silence.abort()
  const kill = () => child.kill('SIGKILL')
  if (typeof version === 'object') return { connection, userAgent: version.userAgent, ended, kill }

  kill()
  await ended
  return version
}
