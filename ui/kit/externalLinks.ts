import { hostBridge } from '#ui/data/hostBridge.ts'

/**
 * Opens an outside web address in the system's browser; without a host, in a new browser window.
 * Never throws: the console tells what went wrong.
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
 * A window that is opened without an opener answers null whether it opened or not. So it opens empty, is cut off
 * from this page, and only then goes to the address; the document's own policy keeps the referrer back.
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
