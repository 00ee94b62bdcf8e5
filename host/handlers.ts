/*
 * Gathers the handlers of all areas into one object keyed by channel name, and looks up the
 * handler for each call in it. The flavor is applied once, when the object is built: `handleCall`
 * knows nothing of it and simply finds no entry for a developer channel in a public program.
 */
import type { HandlersOf } from '#bridge/call.ts'
import type { Channels, DeveloperChannels, PublicChannels } from '#bridge/channels.ts'
import { assetHandlers } from './assets/assetHandlers.ts'
import { canonicalHandlers } from './canonical/canonicalHandlers.ts'
import { developerToolHandlers } from './developerToolHandlers.ts'
import { issueDeveloperHandlers } from './issues/issueDeveloperHandlers.ts'
import { issueHandlers } from './issues/issueHandlers.ts'
import { launcherHandlers } from './launcher/launcherHandlers.ts'
import { openExternalUrl } from './openExternalUrl.ts'
import { profileHandlers } from './profiles/profileHandlers.ts'
import type { HostServices } from './services.ts'
import { updaterHandlers } from './updater/updaterHandlers.ts'

/**
 * Developer channels are optional here, so whoever looks one up must allow for `undefined`.
 */
export type Handlers = HandlersOf<PublicChannels> & Partial<HandlersOf<DeveloperChannels>>

/** Every channel of the flavor with its handler. A channel without one does not compile. */
export function createHandlers(services: HostServices): Handlers {
  const handlers: HandlersOf<PublicChannels> = {
    ...issueHandlers(services),
    ...launcherHandlers(services),
    'open-external-url': openExternalUrl(services),
    ...assetHandlers(services),
    ...canonicalHandlers(services),
    ...profileHandlers(services),
    ...updaterHandlers(services),
  }
  // Leaving here keeps the developer channels out of the object altogether, rather than refusing
  // them at each call.
  if (services.flavor !== 'developer') return handlers

  const developerHandlers: HandlersOf<DeveloperChannels> = {
    ...issueDeveloperHandlers(services),
    ...developerToolHandlers,
  }
  return { ...handlers, ...developerHandlers }
}

/**
 * Asks for own properties only: a channel named `toString` would otherwise find the method that
 * every object inherits.
 */
const isChannel = (handlers: Handlers, channel: string): channel is keyof Channels => Object.hasOwn(handlers, channel)

/** Answers one call of the page. Rejects only for a channel that this flavor does not have. */
export async function handleCall(handlers: Handlers, channel: string, input: unknown): Promise<unknown> {
  const handler = isChannel(handlers, channel) ? handlers[channel] : undefined
  if (!handler) throw new Error(`There is no channel "${channel}".`)
  return handler(input)
}
