import type { HandlersOf } from '#bridge/call.ts'
import type { CanonicalChannels } from '#bridge/serverContentChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

export const canonicalHandlers = (_services: HostServices): HandlersOf<CanonicalChannels> => ({
  'server-content:read-canonical-file': unavailable,
  'server-content:list-canonical-powersets': unavailable,
})
