import { ASSET_VIEWER_METHODS, type AssetViewerChannels } from './assetViewerChannels.ts'
import {
  DEV_PANEL_METHODS,
  type DeveloperToolChannels,
  type DeveloperToolEvents,
  SUPPORT_BOT_METHODS,
  UPDATE_CENTER_METHODS,
} from './developerChannels.ts'
import type { Flavor } from './flavor.ts'
import type { HostNoticeEvents } from './hostNotice.ts'
import { LAUNCHER_METHODS, type LauncherChannels, type LauncherEvents } from './launcherChannels.ts'
import { SERVER_CONTENT_METHODS, type CanonicalChannels, type ProfileChannels } from './serverContentChannels.ts'
import {
  SUPPORT_DEVELOPER_METHODS,
  SUPPORT_METHODS,
  type SupportChannels,
  type SupportDeveloperChannels,
} from './supportChannels.ts'
import { UPDATER_METHODS, type UpdaterChannels, type UpdaterEvents } from './updaterChannels.ts'

/** The channels of every flavor: what goes in, what comes back. */
export interface PublicChannels
  extends SupportChannels, LauncherChannels, AssetViewerChannels, CanonicalChannels, ProfileChannels, UpdaterChannels {
  /** Takes the address itself; false when it was refused or could not be opened. */
  'open-external-url': { takes: string; gives: boolean }
}

export interface DeveloperChannels extends SupportDeveloperChannels, DeveloperToolChannels {}

/** Every channel between page and host. */
export interface Channels extends PublicChannels, DeveloperChannels {}

/** What the host sends to the page unasked, by event name. */
export interface BridgeEvents extends HostNoticeEvents, LauncherEvents, UpdaterEvents, DeveloperToolEvents {}

/** A method of the page's bridge object: a call on a channel, a subscription, or the end of all subscriptions. */
export type BridgeMethod = keyof Channels | { on: keyof BridgeEvents } | { off: readonly (keyof BridgeEvents)[] }

export type BridgeMethods = Readonly<Record<string, BridgeMethod | Readonly<Record<string, BridgeMethod>>>>

/** The page's bridge object in every flavor: group, method, channel. */
export const BRIDGE_METHODS = {
  supportHub: SUPPORT_METHODS,
  openExternal: 'open-external-url',
  onNotice: { on: 'host:notice' },
  updater: UPDATER_METHODS,
  launcher: LAUNCHER_METHODS,
  serverContent: SERVER_CONTENT_METHODS,
  assetViewer: ASSET_VIEWER_METHODS,
} as const satisfies BridgeMethods

export const DEVELOPER_BRIDGE_METHODS = {
  ...BRIDGE_METHODS,
  devPanel: DEV_PANEL_METHODS,
  supportHub: { ...SUPPORT_METHODS, ...SUPPORT_DEVELOPER_METHODS },
  supportBot: SUPPORT_BOT_METHODS,
  updateCenter: UPDATE_CENTER_METHODS,
} as const satisfies BridgeMethods

export const bridgeMethods = (flavor: Flavor): BridgeMethods =>
  flavor === 'developer' ? DEVELOPER_BRIDGE_METHODS : BRIDGE_METHODS
