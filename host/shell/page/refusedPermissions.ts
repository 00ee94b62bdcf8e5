type Owner = object | undefined

/** The requests that the browser refuses for this program: where the method stands, its name, the permission's name. */
const requests = (): readonly (readonly [owner: Owner, method: string, permission: string])[] => [
  [globalThis.Notification, 'requestPermission', 'notifications'],
  [navigator.geolocation, 'getCurrentPosition', 'geolocation'],
  [navigator.geolocation, 'watchPosition', 'geolocation'],
  [navigator.mediaDevices, 'getUserMedia', 'media'],
  [navigator.mediaDevices, 'getDisplayMedia', 'display-capture'],
  [navigator.clipboard, 'read', 'clipboard-read'],
  [navigator.clipboard, 'readText', 'clipboard-read'],
  [navigator, 'requestMIDIAccess', 'midi'],
  [Element.prototype, 'requestFullscreen', 'fullscreen'],
]

/** The browser refuses silently; this tells the host's log which permission the page asked for. */
export function reportRefusedPermissions(report: (permission: string) => void) {
  for (const [owner, method, permission] of requests()) {
    const original: unknown = owner && Reflect.get(owner, method)
    if (!owner || typeof original !== 'function') continue
    Reflect.set(owner, method, function (this: unknown, ...input: unknown[]) {
      report(permission)
      return Reflect.apply(original, this, input)
    })
  }
}
