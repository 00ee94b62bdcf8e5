import koffi from 'koffi'
import { win32 } from 'node:path'
import { startCom } from './comObject.ts'

const SHOW_NORMALLY = 1
/** Smaller results are error codes. */
const OPENED = 32

const FAILURES = new Map([
  [2, 'The file does not exist.'],
  [3, 'The folder does not exist.'],
  [5, 'Windows denied access.'],
  [31, 'No program was found that can open this.'],
])

const execute = koffi
  .load('shell32.dll')
  .func(
    'intptr_t __stdcall ShellExecuteW(void *window, str16 verb, str16 file, str16 parameters, str16 folder, int show)',
  )

/** Opens a file, folder or address as a double click would. Returns an error text, which is empty on success. */
export function openTarget(target: string): string {
  startCom()
  // Many tools look for their settings in the folder that they are started in. An address has none.
  const folder = win32.isAbsolute(target) ? win32.dirname(target) : null
  const result = Number(execute(null, 'open', target, null, folder, SHOW_NORMALLY))
  return result > OPENED ? '' : (FAILURES.get(result) ?? `Windows could not open it (error ${result}).`)
}
