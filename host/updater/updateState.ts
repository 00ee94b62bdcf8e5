/*
 * Computes the updater's state from what the update client reports, without keeping any state
 * itself. The caller holds the current record, passes it in with each event and stores what comes
 * back. Each new record starts from the empty one, so an old error or progress can't linger. The
 * previous state matters in two cases only: progress keeps its version, and a failure is judged by
 * its status.
 */
import type { UpdaterState } from '#bridge/updaterChannels.ts'

/** What the update client reports. */
export type UpdateEvent =
  | { kind: 'checking' }
  | { kind: 'available' | 'none' | 'downloaded'; version: string }
  | { kind: 'progress'; progress: NonNullable<UpdaterState['progress']> }
  | { kind: 'failed'; message: string }

const EMPTY: UpdaterState = { status: 'idle', message: '', progress: null, error: null, version: null }

export const UNCONFIGURED: UpdaterState = {
  ...EMPTY,
  status: 'unconfigured',
  message: 'Update source not configured',
}

export const firstState = (isConfigured: boolean): UpdaterState => (isConfigured ? EMPTY : UNCONFIGURED)

/**
 * These must be in lower case, because the message is lowered before it is compared.
 */
const NO_PUBLISHED_UPDATE_PATTERNS = [
  'latest.yml',
  'latest-mac.yml',
  'latest-linux.yml',
  'no published versions',
  'err_updater_latest_version_not_found',
  'cannot find',
  '404',
  'not found',
  '403',
  'rate limit',
]

const NO_UPDATES_PUBLISHED_MESSAGE = "No updates published yet — you're on the latest build."

const isNoPublishedUpdateError = (message: string) =>
  NO_PUBLISHED_UPDATE_PATTERNS.some(pattern => message.toLowerCase().includes(pattern))

/**
 * The state after a failure. Only a check can find that nothing is published; in a download or an installation the same
 * words are a fault.
 */
function afterFailure({ status }: UpdaterState, message: string): UpdaterState {
  // A message with '404' during a check gives 'not-available' without an error. The same message
  // while the status is 'downloading' gives 'error'.
  if (status === 'checking' && isNoPublishedUpdateError(message)) {
    return { ...EMPTY, status: 'not-available', message: NO_UPDATES_PUBLISHED_MESSAGE }
  }
  // An empty message would leave an error state with nothing to show.
  const text = message || 'Unknown error'
  return { ...EMPTY, status: 'error', message: text, error: text }
}

/** The state after an event, as a whole new record. */
export function stateAfter(state: UpdaterState, event: UpdateEvent): UpdaterState {
  switch (event.kind) {
    case 'checking':
      return { ...EMPTY, status: 'checking', message: 'Checking for updates...' }
    case 'available':
      return { ...EMPTY, status: 'available', message: `Update ${event.version} available`, version: event.version }
    case 'none':
      return { ...EMPTY, status: 'not-available', message: 'No updates available', version: event.version }
    case 'progress':
      // A progress event carries no version, so it is taken over from the state before.
      return {
        ...EMPTY,
        status: 'downloading',
        message: 'Downloading update...',
        progress: event.progress,
        version: state.version,
      }
    case 'downloaded':
      return { ...EMPTY, status: 'downloaded', message: `Update ${event.version} downloaded`, version: event.version }
    case 'failed':
      return afterFailure(state, event.message)
  }
}
