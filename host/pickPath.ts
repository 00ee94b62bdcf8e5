import type { HostNotice } from '#bridge/hostNotice.ts'
import { messageOf } from './answer.ts'
import type { HostServices } from './services.ts'

/**
 * Asks the user for a path and approves it. Returns null if the dialog was cancelled, or could not be shown; then the
 * user is told why.
 */
export async function pickPath(
  { security, shell }: Pick<HostServices, 'security' | 'shell'>,
  choose: () => Promise<string | null>,
): Promise<string | null> {
  try {
    const path = await choose()
    security.registerTrustedPath(path)
    return path
  } catch (error) {
    console.error('[DEBUG_LOG] Failed to show a dialog', error)
    const notice: HostNotice = { about: 'dialog', text: messageOf(error, 'The dialog could not be shown.') }
    void shell.send('host:notice', notice)
    return null
  }
}
