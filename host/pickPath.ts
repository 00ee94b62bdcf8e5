import type { HostSecurity } from './hostSecurity.ts'

/** Asks the user for a path and approves it. Null when the dialog was cancelled, or could not be shown. */
export async function pickPath(security: HostSecurity, choose: () => Promise<string | null>): Promise<string | null> {
  try {
    const path = await choose()
    security.registerTrustedPath(path)
    return path
  } catch (error) {
    console.error('[DEBUG_LOG] Failed to show a dialog', error)
    return null
  }
}
