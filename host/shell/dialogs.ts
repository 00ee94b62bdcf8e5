/*
 * Shows a system dialog and returns the chosen path, or null when there is none. Windows is asked
 * through `askWindows`; elsewhere the dialog commands are tried in order until one can be started.
 */
import { errorCode } from '../writeFile.ts'
import { type DialogRequest, dialogCommands } from './dialogCommands.ts'
import { type Ended, runProgram } from './runProgram.ts'
import type { FileDialog, FolderDialog } from './shell.ts'
import { askWindows } from './windows/askWindows.ts'

function chosenPath({ exitCode, output, errors }: Ended): string | null {
  if (errors.includes('cannot open display')) throw new Error('There is no display here to show a dialog on.')
  // Removes just the line break that ends the output; spaces may belong to the name.
  const path = output.replace(/\r?\n$/, '')
  return exitCode === 0 && path !== '' ? path : null
}

async function choose(request: DialogRequest): Promise<string | null> {
  if (process.platform === 'win32') return askWindows(request)

  for (const { program, args } of dialogCommands(request, process.platform)) {
    try {
      return chosenPath(await runProgram(program, args))
    } catch (error) {
      // Only a missing program leads to the next one. A cancelled dialog has already returned
      // null.
      if (errorCode(error) !== 'ENOENT') throw error
    }
  }
  throw new Error('No dialog program was found. Install zenity or kdialog.')
}

export const chooseFolder = (options: FolderDialog = {}) => choose({ kind: 'folder', ...options })
export const chooseFile = (options: FileDialog = {}) => choose({ kind: 'file', ...options })
