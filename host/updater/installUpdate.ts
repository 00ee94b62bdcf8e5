import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { runProgram } from '../shell/runProgram.ts'

/**
 * Installs the new version beside this one. Closing the window also ends the installer, and then this version still
 * starts next time.
 */
export async function installUpdate(installer: string, installFolder: string): Promise<void> {
  // The folder must be the last argument, and without quotes.
  const args = ['/S', '/UPDATE', `/D=${installFolder}`]
  // Its output is ignored: a process that it leaves behind could keep the output open for ever.
  const running = runProgram(installer, args, { windowsVerbatimArguments: true, stdio: 'ignore' })
  const { exitCode } = await running.catch((cause: unknown) => {
    throw new Error('The update could not be started. Windows or a virus scanner may have stopped it.', { cause })
  })
  if (exitCode !== 0) throw new Error('The update could not be installed. Is there room on the disk?')
}

/**
 * Makes the launcher start the program again as soon as this one has ended. Before that, it would only bring this one
 * to the front.
 */
export function startAgain(installFolder: string): void {
  const launcher = join(installFolder, 'Tessmark.exe')
  const child = spawn(launcher, [`/after=${process.pid}`], { detached: true, stdio: 'ignore' })
  child.on('error', error => console.error('[DEBUG_LOG] Tessmark could not be started again:', error))
  child.unref()
}
