/*
 * Types the requests to the updater and the event that reports its state. Check, download and
 * install take no arguments; what becomes of them is told by `updater:status`.
 * `updater:get-status` gives the same record on demand, for a listener that was added after the
 * last event.
 */
import type { Call } from './call.ts'

/** The updater's one state record, sent whole after every change. */
export interface UpdaterState {
  status: 'idle' | 'unconfigured' | 'checking' | 'available' | 'not-available' | 'downloading' | 'downloaded' | 'error'
  message: string
  /**
   * Null is a regular value here, so a reader must test for it before using `percent`.
   */
  progress: { percent: number; transferred: number; total: number } | null
  error: string | null
  version: string | null
}

export interface UpdaterChannels {
  'updater:check': Call<undefined, { updateInfo: { version: string; releaseDate: string } | null }>
  'updater:download': Call<undefined>
  'updater:install': Call<undefined>
  'updater:get-status': { takes: undefined; gives: UpdaterState }
}

export interface UpdaterEvents {
  'updater:status': UpdaterState
}

export const UPDATER_METHODS = {
  check: 'updater:check',
  download: 'updater:download',
  install: 'updater:install',
  getStatus: 'updater:get-status',
  onStatus: { on: 'updater:status' },
  removeStatusListener: { off: ['updater:status'] },
} as const
