import type { ChildProcess } from 'node:child_process'
import type { ActiveProcessSummary, LauncherEvents, ProcessChunk } from '#bridge/launcherChannels.ts'
import { answer, requireText } from '../answer.ts'
import type { HostServices } from '../services.ts'
import { endTree } from './endTree.ts'
import { keepLatest } from './latestOutput.ts'
import { paceOutput } from './pacedOutput.ts'

const KEPT_AFTER_END_MS = 5000

interface ActiveProcess extends ActiveProcessSummary {
  process: ChildProcess
  output: ProcessChunk[]
  /** Set once it is being stopped. */
  end?: Promise<void> | undefined
}

export interface ProcessName {
  id: string
  name: string
  path: string
}

/** Receives what happens to a running child, in this order. */
export interface ProcessReport {
  started(child: ChildProcess): void
  /** Resolves when the next piece may come. */
  output(chunk: ProcessChunk): Promise<void>
  /**
   * Returns the exit code for the page: null for a child that was stopped, once everything that it had started has
   * ended.
   */
  exited(code: number | null): Promise<number | null>
}

export type Processes = ReturnType<typeof createProcesses>

/** Creates the list of children that the page may stop, and the events by which it follows any child. */
export function createProcesses({ shell }: HostServices) {
  const activeProcesses = new Map<string, ActiveProcess>()
  let lastStart = 0

  const send = <E extends keyof LauncherEvents>(event: E, data: LauncherEvents[E]) => shell.send(event, data)

  /** Reports on a child that the page sees but can't stop. */
  function show({ id, name, path }: ProcessName): ProcessReport {
    const pace = (type: ProcessChunk['type']) => paceOutput(text => send('launcher:process-output', { id, type, text }))
    const paced = { stdout: pace('stdout'), stderr: pace('stderr') }
    return {
      started: () => void send('launcher:process-started', { id, name, path, canCapture: true }),
      output: ({ type, text }) => paced[type].take(text),
      async exited(code) {
        paced.stdout.end()
        paced.stderr.end()
        void send('launcher:process-exited', { id, code })
        return code
      },
    }
  }

  /** Reports on a child that is also listed, with its output, until a little after its end. */
  function track(named: ProcessName): ProcessReport {
    const shown = show(named)
    const output: ProcessChunk[] = []
    const keep = keepLatest(output)
    let listed: ActiveProcess | undefined
    return {
      started(child) {
        listed = { ...named, process: child, output }
        activeProcesses.set(named.id, listed)
        shown.started(child)
      },
      output(chunk) {
        keep(chunk)
        return shown.output(chunk)
      },
      async exited(code) {
        await listed?.end?.catch(() => undefined)
        setTimeout(() => activeProcesses.delete(named.id), KEPT_AFTER_END_MS).unref()
        return shown.exited(listed?.end ? null : code)
      },
    }
  }

  return {
    show,
    track,

    /** A shortcut is opened by the system, so nothing follows its start. */
    openedShortcut: (named: ProcessName) => void send('launcher:process-started', { ...named, canCapture: false }),

    /**
     * The current time in milliseconds, or the next free one: processes are named by their start times, so each must
     * differ.
     */
    startTime() {
      lastStart = Math.max(Date.now(), lastStart + 1)
      return String(lastStart)
    },

    list: () => [...activeProcesses.values()].map(({ id, name, path, output }) => ({ id, name, path, output })),

    /** Resolves when the child and everything that it has started have ended. */
    async stop(id: string) {
      const found = activeProcesses.get(id)
      if (!found) throw new Error('Process not found.')
      found.end = endTree(found.process)
      await found.end.catch((error: unknown) => {
        found.end = undefined
        throw error
      })
      activeProcesses.delete(id)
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
