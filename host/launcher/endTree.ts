import type { ChildProcess } from 'node:child_process'
import { setTimeout as wait } from 'node:timers/promises'
import { runProgram } from '../shell/runProgram.ts'
import { askWindows } from '../shell/windows/askWindows.ts'
import { errorCode } from '../writeFile.ts'
import { jobOf } from './spawnOutliving.ts'

/** How long a server may take to save what it has, and then how long a forced end may take. */
const PATIENCE_MS = 3000
const LOOK_AGAIN_MS = 50

/** A program in a process group of its own, with everything that it has started. */
interface Tree {
  ask: () => Promise<unknown>
  force: () => Promise<unknown>
  isRunning: () => Promise<boolean>
}

function signal(group: number, name: NodeJS.Signals | 0): boolean {
  try {
    return process.kill(-group, name)
  } catch (error) {
    if (errorCode(error) === 'ESRCH') return false
    throw error
  }
}

/**
 * Whether a process of the group still runs. Ended ones exist until their parent asks for the result; the list of
 * processes tells them apart.
 */
async function hasLiving(group: number): Promise<boolean> {
  const { output } = await runProgram('ps', ['-A', '-o', 'pgid=', '-o', 'stat=']).catch(() => ({
    output: `${group} R`,
  }))
  return output.split('\n').some(line => {
    const [id, state = ''] = line.trim().split(/\s+/)
    return Number(id) === group && !state.startsWith('Z')
  })
}

const processGroup = (group: number): Tree => ({
  ask: async () => signal(group, 'SIGTERM'),
  force: async () => signal(group, 'SIGKILL'),
  isRunning: async () => signal(group, 0) && hasLiving(group),
})

const taskkill = (...args: readonly string[]) => runProgram('taskkill.exe', args, { stdio: 'ignore' })

const hasEnded = ({ exitCode, signalCode }: ChildProcess) => exitCode !== null || signalCode !== null

/** Ends a program and what it has started, as far as all parents in between still run. */
async function taskkillTree(child: ChildProcess, ...how: readonly string[]): Promise<void> {
  // The number of an ended process may already belong to somebody else's program.
  if (!hasEnded(child)) await taskkill('/t', ...how, '/pid', String(child.pid))
}

/** Asks something of a program's job, which also holds what has outlived its parents. Returns null if it has none. */
async function askJob(child: ChildProcess, kind: 'listJob' | 'endJob'): Promise<string | null> {
  const job = jobOf(child)
  return job === undefined ? null : askWindows({ kind, job }).catch(() => null)
}

const windowsTree = (child: ChildProcess): Tree => ({
  async ask() {
    const ids = await askJob(child, 'listJob')
    await (ids ? taskkill(...ids.split(' ').flatMap(id => ['/pid', id])) : taskkillTree(child))
  },
  async force() {
    const isEnded = await askJob(child, 'endJob')
    if (!isEnded) await taskkillTree(child, '/f')
  },
  isRunning: async () => !hasEnded(child),
})

async function endsInTime({ isRunning }: Tree): Promise<boolean> {
  const deadline = Date.now() + PATIENCE_MS
  while (await isRunning()) {
    if (Date.now() > deadline) return false
    await wait(LOOK_AGAIN_MS)
  }
  return true
}

/** Ends a detached child with everything that it has started. Resolves when none of it runs any more. */
export async function endTree(child: ChildProcess, platform = process.platform): Promise<void> {
  if (child.pid === undefined) return
  const tree = platform === 'win32' ? windowsTree(child) : processGroup(child.pid)
  if (!(await tree.isRunning())) return
  for (const end of [tree.ask, tree.force]) {
    await end()
    if (await endsInTime(tree)) return
  }
  throw new Error("The program doesn't end. End it in your system's task manager.")
}
