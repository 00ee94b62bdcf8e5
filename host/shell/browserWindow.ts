import type { BrowserConnection } from './browserConnection.ts'
import type { WindowEvents, WindowSettings } from './shell.ts'

/** The one page target of the browser. Any other is a foreign window, and is closed as soon as it is there. */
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

/** The browser knows no smallest window: one that was made smaller grows back. */
export function keepMinimumSize(
  connection: BrowserConnection,
  { sessionId, targetId }: { sessionId: string; targetId: string },
  { minWidth, minHeight }: WindowSettings,
) {
  async function growBack() {
    const { windowId, bounds } = await connection.send('Browser.getWindowForTarget', { targetId })
    const { width = minWidth, height = minHeight, windowState } = bounds
    if (windowState !== 'normal' || (width >= minWidth && height >= minHeight)) return
    const grown = { width: Math.max(width, minWidth), height: Math.max(height, minHeight) }
    await connection.send('Browser.setWindowBounds', { windowId, bounds: grown })
  }

  let pause: NodeJS.Timeout | undefined
  connection.on('Page.frameResized', (_, from) => {
    if (from !== sessionId) return
    clearTimeout(pause)
    pause = setTimeout(() => growBack().catch(() => undefined), 200)
  })
}

export async function showWindow(connection: BrowserConnection, targetId: string) {
  const { windowId, bounds } = await connection.send('Browser.getWindowForTarget', { targetId })
  if (bounds.windowState === 'minimized') {
    await connection.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } })
  }
  await connection.send('Target.activateTarget', { targetId })
}

/** The page's wish to open a window: the browser has refused it already, and its address may still be a link. */
export function reportWindowOpen(connection: BrowserConnection, sessionId: string, events: WindowEvents) {
  connection.on('Page.windowOpen', ({ url }, from) => {
    if (from === sessionId) events.leaving(url, 'window-open')
  })
}
