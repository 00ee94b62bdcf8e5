/*
 * Stands in for an updater that does nothing: check, download and install all go to the shared
 * `unavailable` handler, and the status is one constant record that never changes.
 */
import type { HandlersOf } from '#bridge/call.ts'
import type { UpdaterChannels, UpdaterState } from '#bridge/updaterChannels.ts'
import type { HostServices } from './services.ts'
import { unavailable } from './unavailable.ts'

const UNCONFIGURED: UpdaterState = {
  status: 'unconfigured',
  message: 'Update source not configured',
  progress: null,
  error: null,
  version: null,
}

export const updaterHandlers = (_services: HostServices): HandlersOf<UpdaterChannels> => ({
  'updater:check': unavailable,
  'updater:download': unavailable,
  'updater:install': unavailable,
  'updater:get-status': () => Promise.resolve(UNCONFIGURED),
})
