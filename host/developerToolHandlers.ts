/*
 * Gives all developer tool channels the same `unavailable` handler, so that a call reaches it
 * instead of failing as an unknown channel. The type demands an entry for each channel, so none
 * can be dropped from this table alone.
 */
import type { HandlersOf } from '#bridge/call.ts'
import type { DeveloperToolChannels } from '#bridge/developerChannels.ts'
import { unavailable } from './unavailable.ts'

export const developerToolHandlers: HandlersOf<DeveloperToolChannels> = {
  'devpanel:invoke': unavailable,
  'supportbot:get-status': unavailable,
  'supportbot:save-env': unavailable,
  'supportbot:open-folder': unavailable,
  'supportbot:start': unavailable,
  'updatecenter:scan': unavailable,
  'updatecenter:install': unavailable,
  'updatecenter:get-publish-config': unavailable,
  'updatecenter:save-publish-config': unavailable,
  'updatecenter:publish': unavailable,
  'updatecenter:sync': unavailable,
  'updatecenter:prepare-release': unavailable,
}
