import koffi from 'koffi'

const ANY_PROCESS = 0xffffffff

/** Lets another program come to the front, which Windows allows only to the one that the user has just started. */
export function yieldFront(): void {
  koffi.load('user32.dll').func('int __stdcall AllowSetForegroundWindow(uint32_t process)')(ANY_PROCESS)
}
