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

/** An administrator's policy can leave the pipe silent for ever; a slow disk only leaves it silent for a while. */
const PATIENCE_MS = 15_000
const LAST_PATIENCE_MS = 60_000

const FORMS: readonly { form: MessageForm; pipe: string }[] = [
  { form: BINARY_FORM, pipe: '--remote-debugging-pipe=cbor' },
  { form: TEXT_FORM, pipe: '--remote-debugging-pipe' },
]

export interface RunningBrowser {
  connection: BrowserConnection
  /** The browser's own name for itself, as pages are told. */
  userAgent: string
  /** Ends with the browser's exit code; null when it was killed. */
  ended: Promise<number | null>
  kill(): void
}

/** Starts the first browser that can be talked to. */
export async function startBrowser(programs: readonly string[], switches: readonly string[]): Promise<RunningBrowser> {
  const attempts = programs.flatMap(program => FORMS.map(({ form, pipe }) => ({ program, form, pipe })))
  for (const [index, { program, form, pipe }] of attempts.entries()) {
    const patience = index === attempts.length - 1 ? LAST_PATIENCE_MS : PATIENCE_MS
    const browser = await tryBrowser(spawnBrowser(program, [pipe, ...switches]), form, patience)
    if (browser) return browser
  }
  throw new Error(
    `No browser could be driven (tried ${programs.join(', ')}). An administrator's policy may forbid remote debugging ("RemoteDebuggingAllowed").`,
  )
}

const spawnBrowser = (program: string, switches: readonly string[]) =>
  spawn(program, switches, { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] })

async function tryBrowser(
  child: ChildProcess,
  form: MessageForm,
  patience: number,
): Promise<RunningBrowser | undefined> {
  const ended = new Promise<number | null>(resolve => {
    child.once('exit', resolve)
    child.once('error', () => resolve(null))
  })
  const connection = connectBrowser(child.stdio[3] as Writable, child.stdio[4] as Readable, form)
  const silence = new AbortController()
  const version = await Promise.race([
    connection.send('Browser.getVersion').catch(() => undefined),
    ended.then(() => undefined),
    wait(patience, undefined, { signal: silence.signal }).catch(() => undefined),
  ])
  silence.abort()
  const kill = () => child.kill('SIGKILL')
  if (version) return { connection, userAgent: version.userAgent, ended, kill }

  kill()
  await ended
  return undefined
}
