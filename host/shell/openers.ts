import { spawn } from 'node:child_process'
import { dirname } from 'node:path'
import { pathToFileURL } from 'node:url'
import { runProgram } from './runProgram.ts'
import { askWindows } from './windows/askWindows.ts'

/** How long to wait for an opener. Some run until the opened program ends; by then they have long succeeded. */
const OPENING_MS = 3000

const OPENER_FAILURES = new Map([
  [2, 'The file does not exist.'],
  [3, 'No program was found that can open this.'],
])

/** Opens something with the system's opener. Returns its error text, which is empty on success. */
function open(target: string): Promise<string> {
  const opener = process.platform === 'darwin' ? 'open' : 'xdg-open'
  return new Promise(resolve => {
    const child = spawn(opener, [target], { stdio: 'ignore', detached: true })
    const patience = setTimeout(resolve, OPENING_MS, '')
    const finish = (text: string) => {
      clearTimeout(patience)
      resolve(text)
    }
    child.once('error', () => finish(`The system's opener (${opener}) could not be started.`))
    child.once('exit', code => finish(code === 0 ? '' : (OPENER_FAILURES.get(code ?? 0) ?? 'It could not be opened.')))
    child.unref()
  })
}

export const openPath = async (path: string): Promise<string> =>
  process.platform === 'win32' ? ((await askWindows({ kind: 'open', target: path })) ?? '') : open(path)

export async function openLink(url: string): Promise<void> {
  const failure = await openPath(url)
  if (failure) throw new Error(failure)
}

/**
 * The arguments for the file manager's own call to show files. It takes a list separated by commas, so those in the
 * path are escaped.
 */
const showItemArguments = (path: string) => [
  '--session',
  '--print-reply',
  '--dest=org.freedesktop.FileManager1',
  '/org/freedesktop/FileManager1',
  'org.freedesktop.FileManager1.ShowItems',
  `array:string:${pathToFileURL(path).href.replaceAll(',', '%2C')}`,
  'string:',
]

export async function revealFile(path: string): Promise<void> {
  if (process.platform === 'win32') {
    // Explorer needs the quotes exactly here; a Windows path can't have any. Its exit code means nothing. Started hidden,
    // it would hide the folder too.
    await runProgram('explorer.exe', [`/select,"${path}"`], { windowsVerbatimArguments: true, windowsHide: false })
    return
  }
  if (process.platform === 'darwin') {
    await runProgram('open', ['-R', path])
    return
  }
  const shown = await runProgram('dbus-send', showItemArguments(path)).catch(() => undefined)
  if (shown?.exitCode === 0) return
  const failure = await open(dirname(path))
  if (failure) throw new Error(failure)
}
