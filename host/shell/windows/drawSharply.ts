import koffi from 'koffi'

const FOR_EACH_SCREEN = -4

/** Has this process draw its windows for the scale of their screen. Windows would else enlarge them, blurred. */
export function drawSharply(): void {
  const user = koffi.load('user32.dll')
  user.func('int __stdcall SetProcessDpiAwarenessContext(intptr_t context)')(FOR_EACH_SCREEN)
}
