import type { Flavor } from '#bridge/flavor.ts'

/** What the host passes to the script that runs before the page's own. */
export interface PageSetup {
  origin: string
  flavor: Flavor
  store: StoreSession
}

export interface StoreSession {
  /** The number of this start of the program. Later ones have higher numbers. */
  session: number
  /** The host's copy of the page's store; undefined when it holds nothing. */
  copy: RecordsCopyState | undefined
}

export interface RecordsCopyState {
  /** The session that the copy was written in; 0 when that can't be told. */
  session: number
  /** Whether it is newer than the page's store, in case that session was interrupted. */
  isNewer: boolean
}

/** The global through which the script reaches the host. It is deleted before the page's first script runs. */
export const HOST_BINDING = 'tessmarkHost'

/** The global through which answers and events come in. */
export const RECEIVE_GLOBAL = 'tessmarkReceive'

/** Addresses below this one are the host's own, not files of the page build. */
export const HOST_PATH = '/~host/'
export const RECORDS_PATH = `${HOST_PATH}records`
export const ANSWER_PATH = `${HOST_PATH}answer/`

/**
 * From page to host: a call in one or several pieces, an address that is not its own, a permission that was refused, or the
 * key under which it has changed its store.
 */
export type PageMessage =
  | { kind: 'call'; id: number; piecesLeft: number; text: string }
  | { kind: 'leaving'; address: string; source: 'window-open' | 'will-navigate' }
  | { kind: 'permission-refused'; permission: string }
  | { kind: 'stored'; key: string }

export interface CallText {
  channel: string
  input?: unknown
}

/** From host to page. A large answer is fetched in pieces, from below its address. */
export type HostMessage =
  | { kind: 'answer'; id: number; value: unknown }
  | { kind: 'large-answer'; id: number; address: string; pieces: number }
  | { kind: 'failure'; id: number; error: string }
  | { kind: 'event'; event: string; data: unknown }
