import type { BrowserConnection } from './browserConnection.ts'
import type { WindowEvents, WindowSettings } from './shell.ts'

/** Returns the id of the browser's one page. Any other window is closed as soon as it opens. */
export function keepOneWindow(connection: BrowserConnection, onClosed: () => void): Promise<string> {
  return new Promise((resolve, reject) => {
    let own: string | undefined

    connection.on('Target.targetCreated', ({ targetInfo: { targetId, type, url } }) => {
      if (type !== 'page' || url.startsWith('devtools://')) return
      if (own === undefined) {
        own = targetId
        resolve(targetId)
      } else if (own !== targetId) {
        connection.send('Target.closeTarget', { targetId }).catch(() => undefined)
      }
    })
    connection.on('Target.targetDestroyed', ({ targetId }) => {
      if (targetId === own) onClosed()
    })
    connection.send('Target.setDiscoverTargets', { discover: true }).catch(reject)
  })
}

export interface Area {
  left: number
  top: number
  width: number
  height: number
}

/** The place and size that a window needs to fit its screen without the taskbar; undefined if it fits already. */
export function fitWindow(
  window: Area,
  { minWidth, minHeight }: Pick<WindowSettings, 'minWidth' | 'minHeight'>,
  room: Area,
  isNew: boolean,
): Area | undefined {
  const size = (now: number, least: number, most: number) =>
    isNew ? Math.min(now, most) : Math.max(now, Math.min(least, most))
  const width = size(window.width, minWidth, room.width)
  const height = size(window.height, minHeight, room.height)
  if (width === window.width && height === window.height) return undefined
  const left = Math.max(room.left, Math.min(window.left, room.left + room.width - width))
  const top = Math.max(room.top, Math.min(window.top, room.top + room.height - height))
  return { left, top, width, height }
}

const ROOM = '({ left: screen.availLeft, top: screen.availTop, width: screen.availWidth, height: screen.availHeight })'

/**
 * Enlarges a window that was made too small, and shrinks a new one that is larger than its screen. The browser itself
 * has no smallest window size, and ignores the size of the screen.
 */
export function keepWindowFitting(
  connection: BrowserConnection,
  { sessionId, targetId }: { sessionId: string; targetId: string },
  settings: WindowSettings,
) {
  async function fit(isNew: boolean) {
    const [{ windowId, bounds }, { result }] = await Promise.all([
      connection.send('Browser.getWindowForTarget', { targetId }),
      connection.send('Runtime.evaluate', { expression: ROOM, returnByValue: true }, sessionId),
    ])
    if (bounds.windowState !== 'normal') return
    const { left = 0, top = 0, width = settings.width, height = settings.height } = bounds
    const fitting = fitWindow({ left, top, width, height }, settings, result.value, isNew)
    if (fitting) await connection.send('Browser.setWindowBounds', { windowId, bounds: fitting })
  }

  fit(true).catch(() => undefined)
  let pause: NodeJS.Timeout | undefined
  connection.on('Page.frameResized', (_, from) => {
    if (from !== sessionId) return
    clearTimeout(pause)
    pause = setTimeout(() => fit(false).catch(() => undefined), 200)
  })
}

export async function showWindow(connection: BrowserConnection, targetId: string) {
  const { windowId, bounds } = await connection.send('Browser.getWindowForTarget', { targetId })
  if (bounds.windowState === 'minimized') {
    await connection.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } })
  }
  await connection.send('Target.activateTarget', { targetId })
}

/** Reports that the page tried to open a window. The browser has refused it already, but the address may be a link. */
export function reportWindowOpen(connection: BrowserConnection, sessionId: string, events: WindowEvents) {
  connection.on('Page.windowOpen', ({ url }, from) => {
    if (from === sessionId) events.leaving(url, 'window-open')
  })
}
