import { hostBridge } from '#ui/data/hostBridge.ts'

/**
 * Opens a web address in the system's browser or, without a host, in a new browser window. Never throws: errors are
 * logged to the console.
 */
export async function openExternalLink(address: unknown, source = 'unknown'): Promise<boolean> {
  const url = typeof address === 'string' ? address.trim() : ''
  if (!url) {
    console.warn(`[external-link] Missing URL (${source})`)
    return false
  }
  try {
    const bridge = hostBridge()
    if (!bridge) return openInBrowser(url, source)
    const opened = await bridge.openExternal(url)
    if (!opened) console.error(`[external-link] Refused external URL: ${url} (${source})`)
    return opened
  } catch (error) {
    console.error(`[external-link] Error opening ${url} (${source})`, error)
    return false
  }
}

/**
 * Opens an address in a window that can't reach this page. With `noopener`, `window.open` returns null even if it
 * worked. So the window opens empty, loses its opener, and only then loads the address. The document's referrer policy
 * keeps this page's address from being sent.
 */
function openInBrowser(url: string, source: string): boolean {
  const opened = window.open('about:blank', '_blank')
  if (!opened) {
    console.error(`[external-link] Browser blocked external URL: ${url} (${source})`)
    return false
  }
  opened.opener = null
  opened.location.replace(url)
  return true
}
