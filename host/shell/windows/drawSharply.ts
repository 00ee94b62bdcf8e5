import koffi from 'koffi'

const FOR_EACH_SCREEN = -4

/** Makes this process draw its windows for the scale of their screen. Otherwise Windows enlarges them, blurred. */
export function drawSharply(): void {
  const user = koffi.load('user32.dll')
  user.func('int __stdcall SetProcessDpiAwarenessContext(intptr_t context)')(FOR_EACH_SCREEN)
}
