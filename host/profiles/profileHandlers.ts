import type { HandlersOf } from '#bridge/call.ts'
import type { ProfileChannels } from '#bridge/serverContentChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

export const profileHandlers = (_services: HostServices): HandlersOf<ProfileChannels> => ({
  'server-content:choose-folder': unavailable,
  'server-content:read-json': unavailable,
  'server-content:write-json': unavailable,
  'server-content:delete-file': unavailable,
  'server-content:list-json': unavailable,
  'server-content:write-export': unavailable,
  'server-content:delete-profile': unavailable,
})
