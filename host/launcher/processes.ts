import type { ChildProcess } from 'node:child_process'
import type { ActiveProcessSummary, LauncherEvents, ProcessChunk } from '#bridge/launcherChannels.ts'
import { answer, requireText } from '../answer.ts'
import type { HostServices } from '../services.ts'

const KEPT_AFTER_END_MS = 5000
/** In characters, and as many more for each chunk as it takes besides its text. */
const MOST_KEPT_OUTPUT = 16_000_000
const CHUNK_SIZE = 100

interface ActiveProcess extends ActiveProcessSummary {
  process: ChildProcess
  output: ProcessChunk[]
}

export interface ProcessName {
  id: string
  name: string
  path: string
}

/** What one running child reports, in the order of its life. */
export interface ProcessReport {
  started(child: ChildProcess): void
  output(chunk: ProcessChunk): void
  exited(code: number | null): void
}

const sizeOf = ({ text }: ProcessChunk) => text.length + CHUNK_SIZE

/** A server may print for days: of such output only the latest is kept. */
function keepLatest(output: ProcessChunk[]) {
  let size = 0
  const takeOldest = () => (size > MOST_KEPT_OUTPUT ? output.shift() : undefined)
  return (chunk: ProcessChunk) => {
    output.push(chunk)
    size += sizeOf(chunk)
    for (let oldest = takeOldest(); oldest; oldest = takeOldest()) size -= sizeOf(oldest)
  }
}

export type Processes = ReturnType<typeof createProcesses>

/** The children that the page may stop, and the events by which it sees any child run. */
export function createProcesses({ shell }: HostServices) {
  const active = new Map<string, ActiveProcess>()
  let lastStart = 0

  const send = <E extends keyof LauncherEvents>(event: E, data: LauncherEvents[E]) => shell.send(event, data)

  /** For a child that the page sees but cannot stop. */
  const show = ({ id, name, path }: ProcessName): ProcessReport => ({
    started: () => send('launcher:process-started', { id, name, path, canCapture: true }),
    output: ({ type, text }) => send('launcher:process-output', { id, type, text }),
    exited: code => send('launcher:process-exited', { id, code }),
  })

  /** For a child that is listed, with its output, until a little after its end. */
  function track(named: ProcessName): ProcessReport {
    const shown = show(named)
    const output: ProcessChunk[] = []
    const keep = keepLatest(output)
    return {
      started(child) {
        active.set(named.id, { ...named, process: child, output })
        shown.started(child)
      },
      output(chunk) {
        keep(chunk)
        shown.output(chunk)
      },
      exited(code) {
        shown.exited(code)
        setTimeout(() => active.delete(named.id), KEPT_AFTER_END_MS).unref()
      },
    }
  }

  return {
    show,
    track,

    /** A shortcut is opened by the system, so nothing follows its start. */
    openedShortcut: (named: ProcessName) => send('launcher:process-started', { ...named, canCapture: false }),

    /** The current time in milliseconds, or the next that is free: start times name the processes. */
    startTime() {
      lastStart = Math.max(Date.now(), lastStart + 1)
      return String(lastStart)
    },

    list: () => [...active.values()].map(({ id, name, path, output }) => ({ id, name, path, output })),

    stop(id: string) {
      const found = active.get(id)
      if (!found) throw new Error('Process not found.')
      found.process.kill()
      active.delete(id)
    },
  }
}

export const processHandlers = (processes: Processes) => ({
  'launcher:get-active-processes': answer(
    () => Promise.resolve({ processes: processes.list() }),
    'Failed to list the processes.',
  ),
  'launcher:kill-process': answer(
    async ({ processId }) => processes.stop(requireText(processId, 'Process ID required.')),
    'Failed to kill process.',
  ),
})
