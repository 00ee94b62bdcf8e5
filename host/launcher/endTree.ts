import type { ChildProcess } from 'node:child_process'
import { setTimeout as wait } from 'node:timers/promises'
import { runProgram } from '../shell/runProgram.ts'
import { errorCode } from '../writeFile.ts'

/** A server gets so long to save what it has, and then what is forced to end so long to do it. */
const PATIENCE_MS = 3000
const LOOK_AGAIN_MS = 50

/** A program that was started outside the host's own process group, with all that it has started in turn. */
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

/** What has ended still counts as there until somebody asks how: the list of processes tells it apart. */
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

const windowsTree = (child: ChildProcess): Tree => ({
  ask: () => runProgram('taskkill.exe', ['/t', '/pid', String(child.pid)]),
  force: () => runProgram('taskkill.exe', ['/t', '/f', '/pid', String(child.pid)]),
  // Its number soon belongs to another program, so nobody else is asked.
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

/** Ends a detached child with all that it has started. Settles when none of them runs any more. */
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
