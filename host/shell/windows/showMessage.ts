import koffi from 'koffi'

const STOP_SIGN = 0x10
const IN_FRONT = 0x10000

const messageBox = koffi
  .load('user32.dll')
  .func('int __stdcall MessageBoxW(void *window, str16 text, str16 title, uint32_t kind)')

/** Says why Tessmark can't go on, and waits until the user has read it. */
export function showMessage(text: string): null {
  messageBox(null, text, 'Tessmark', STOP_SIGN | IN_FRONT)
  return null
}
