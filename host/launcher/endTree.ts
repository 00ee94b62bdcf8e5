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

const taskkill = ({ pid }: ChildProcess, ...how: string[]) =>
  runProgram('taskkill.exe', ['/t', ...how, '/pid', String(pid)])

/** By its job, Windows also ends what has outlived the program that started it. `taskkill` doesn't find that. */
async function forceOnWindows(child: ChildProcess): Promise<void> {
  const job = jobOf(child)
  const isEnded =
    job !== undefined &&
    (await askWindows({ kind: 'endJob', job }).then(
      () => true,
      () => false,
    ))
  if (!isEnded) await taskkill(child, '/f')
}

const windowsTree = (child: ChildProcess): Tree => ({
  ask: () => taskkill(child),
  force: () => forceOnWindows(child),
  // Its number may soon belong to another program, so only our own child object is asked.
  isRunning: async () => child.exitCode === null && child.signalCode === null,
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
