import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { runProgram } from '../shell/runProgram.ts'

/** Lays the new version beside this one. Closing the window ends the installer too, and this version stays the one that starts. */
export async function installUpdate(installer: string, installFolder: string): Promise<void> {
  // The folder must stand last, and without quotes.
  const args = ['/S', '/UPDATE', `/D=${installFolder}`]
  // Nobody reads what it prints, and a process that it leaves behind could hold its output open for ever.
  const running = runProgram(installer, args, { windowsVerbatimArguments: true, stdio: 'ignore' })
  const { exitCode } = await running.catch((cause: unknown) => {
    throw new Error('The update could not be started. Windows or a virus scanner may have stopped it.', { cause })
  })
  if (exitCode !== 0) throw new Error('The update could not be installed. Is there room on the disk?')
}

/** Has the launcher start the program again as soon as this one is gone: until then it would only be called to the front. */
export function startAgain(installFolder: string): void {
  const launcher = join(installFolder, 'Tessmark.exe')
  const child = spawn(launcher, [`/after=${process.pid}`], { detached: true, stdio: 'ignore' })
  child.on('error', error => console.error('[DEBUG_LOG] Tessmark could not be started again:', error))
  child.unref()
}
