/*
 * Opens a web address by way of the host's security checks; an error is logged and answered with
 * false.
 */
import type { HostServices } from './services.ts'

export const openExternalUrl =
  ({ security }: HostServices) =>
  async (input: unknown): Promise<boolean> => {
    try {
      return await security.openSafeExternalUrl(input, 'open-external-url')
    } catch (error) {
      console.error('[DEBUG_LOG] Failed to open external URL via IPC', error)
      return false
    }
  }
