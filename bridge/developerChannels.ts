/*
 * Describes the channels and events of the developer flavor's tools, with the tables that turn
 * them into bridge methods. Records pass through untyped, so both ends must agree on the fields by
 * themselves.
 */
import type { Call } from './call.ts'

/** One record, of which the bridge knows no more. */
type AnyRecord = Readonly<Record<string, unknown>>

/**
 * The shape of `takes` decides the method's parameters: the tuple becomes two arguments, a record
 * one, and `undefined` none.
 */
export interface DeveloperToolChannels {
  'devpanel:invoke': Call<[command: string, args: unknown]>
  'supportbot:get-status': Call<AnyRecord>
  'supportbot:save-env': Call<AnyRecord>
  'supportbot:open-folder': Call<AnyRecord>
  'supportbot:start': Call<AnyRecord>
  'updatecenter:scan': Call<AnyRecord>
  'updatecenter:install': Call<AnyRecord>
  'updatecenter:get-publish-config': Call<undefined>
  'updatecenter:save-publish-config': Call<AnyRecord>
  'updatecenter:publish': Call<AnyRecord>
  'updatecenter:sync': Call<undefined>
  'updatecenter:prepare-release': Call<AnyRecord>
}

export interface DeveloperToolEvents {
  'updatecenter:publish-output': string
  'updatecenter:publish-done': unknown
}

export const DEV_PANEL_METHODS = { invoke: 'devpanel:invoke' } as const

export const SUPPORT_BOT_METHODS = {
  getStatus: 'supportbot:get-status',
  saveEnv: 'supportbot:save-env',
  openFolder: 'supportbot:open-folder',
  start: 'supportbot:start',
} as const

/**
 * Seven calls, two subscriptions and one removal. The removal ends only the events it lists, so a
 * new publish event must be added there too, or its callbacks stay subscribed.
 */
export const UPDATE_CENTER_METHODS = {
  scan: 'updatecenter:scan',
  install: 'updatecenter:install',
  getPublishConfig: 'updatecenter:get-publish-config',
  savePublishConfig: 'updatecenter:save-publish-config',
  publish: 'updatecenter:publish',
  sync: 'updatecenter:sync',
  prepareRelease: 'updatecenter:prepare-release',
  onPublishOutput: { on: 'updatecenter:publish-output' },
  onPublishDone: { on: 'updatecenter:publish-done' },
  removePublishListeners: { off: ['updatecenter:publish-output', 'updatecenter:publish-done'] },
} as const
