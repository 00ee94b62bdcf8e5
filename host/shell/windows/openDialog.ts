/*
 * Shows the system's dialog for choosing a file or folder, through raw COM calls. `showOpenDialog`
 * starts COM, creates the dialog, lets `prepare` set it up, shows it, and then has `pathOf` read
 * the choice. Calls hand back objects through one-element arrays, which koffi fills in. Methods
 * are found by their place in the interface's table, so a wrong number would call a different
 * method.
 */
import koffi from 'koffi'
import type { DialogRequest } from '../dialogCommands.ts'
import { callCom, comMethod, mustCallCom, startCom } from './comObject.ts'
import { guidBytes } from './guid.ts'

const OPEN_DIALOG_CLASS = guidBytes('dc1c5a9c-e88a-4dde-a5a1-60f82a20aef7')
const OPEN_DIALOG = guidBytes('d57c7288-d4ad-4768-be02-9d969532d960')
const SHELL_ITEM = guidBytes('43826d1e-e718-42ee-bc55-a1e261c37bfe')

const IN_PROCESS = 1
const PICK_FOLDERS = 0x20
const REAL_FILES_ONLY = 0x40
const PATH_MUST_EXIST = 0x800
const FILE_MUST_EXIST = 0x1000
const AS_FILE_PATH = 0x80058000 | 0
/**
 * `| 0` makes the number signed, like the result codes that it is compared with: 0x800704c7
 * becomes -2147023673. Without it, the comparison would never match.
 */
const CANCELLED = 0x800704c7 | 0

/** Defines the type that the declarations below refer to by its name. */
koffi.struct('FILTER', { name: 'str16', patterns: 'str16' })

const DIALOG = {
  show: comMethod(3, 'void *owner'),
  setFilters: comMethod(4, 'uint32_t count', 'FILTER *filters'),
  setOptions: comMethod(9, 'uint32_t options'),
  setFolder: comMethod(12, 'void *folder'),
  setTitle: comMethod(17, 'str16 title'),
  getResult: comMethod(20, '_Out_ void **item'),
}
const ITEM = { getPath: comMethod(5, 'int form', '_Out_ void **path') }

const ole = koffi.load('ole32.dll')
const createObject = ole.func(
  'int __stdcall CoCreateInstance(void *type, void *outer, uint32_t context, void *id, _Out_ void **object)',
)
const itemOfPath = koffi
  .load('shell32.dll')
  .func('int __stdcall SHCreateItemFromParsingName(str16 path, void *context, void *id, _Out_ void **item)')
const frontWindow = koffi.load('user32.dll').func('void * __stdcall GetForegroundWindow()')

function pathOf(dialog: unknown): string {
  const item = [null]
  mustCallCom(dialog, DIALOG.getResult, item)
  const path = [null]
  mustCallCom(item[0], ITEM.getPath, AS_FILE_PATH, path)
  // The length -1 makes koffi read up to the terminating zero.
  return String(koffi.decode(path[0], 'char16_t', -1))
}

function prepare(dialog: unknown, request: DialogRequest) {
  const kindOptions = request.kind === 'folder' ? PICK_FOLDERS : FILE_MUST_EXIST
  mustCallCom(dialog, DIALOG.setOptions, kindOptions | REAL_FILES_ONLY | PATH_MUST_EXIST)
  if (request.title) mustCallCom(dialog, DIALOG.setTitle, request.title)

  // The request's `defaultPath` counts only for folders, and its filters only for files.
  if (request.kind === 'folder') {
    const folder = [null]
    // A folder that is gone by now only means that the dialog opens elsewhere.
    const found = request.defaultPath && itemOfPath(request.defaultPath, null, SHELL_ITEM, folder) === 0
    if (found) mustCallCom(dialog, DIALOG.setFolder, folder[0])
  } else if (request.filters?.length) {
    // The extensions `png` and `jpg` become the pattern `*.png;*.jpg`.
    const filters = request.filters.map(({ name, extensions }) => ({
      name,
      patterns: extensions.map(extension => `*.${extension}`).join(';'),
    }))
    mustCallCom(dialog, DIALOG.setFilters, filters.length, filters)
  }
}

/** Shows Windows' own open dialog, in front of the program's window. Returns null when it is cancelled. */
export function showOpenDialog(request: DialogRequest): string | null {
  startCom()
  const created = [null]
  if (createObject(OPEN_DIALOG_CLASS, null, IN_PROCESS, OPEN_DIALOG, created) < 0) {
    throw new Error('Windows could not make its open dialog.')
  }
  const [dialog] = created
  // Showing the dialog blocks until the user closes it, so it must be set up before.
  prepare(dialog, request)
  const code = callCom(dialog, DIALOG.show, frontWindow())
  // Cancelling is a negative code too, so it must be told apart before the general check for
  // failures.
  if (code === CANCELLED) return null
  if (code < 0) throw new Error('Windows could not show its open dialog.')
  return pathOf(dialog)
}
