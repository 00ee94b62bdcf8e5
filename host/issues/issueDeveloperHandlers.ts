import type { HandlersOf } from '#bridge/call.ts'
import type { SupportDeveloperChannels } from '#bridge/supportChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

export const issueDeveloperHandlers = (_services: HostServices): HandlersOf<SupportDeveloperChannels> => ({
  'support:list-issues': unavailable,
  'support:read-issue': unavailable,
  'support:move-issue': unavailable,
  'support:write-fix-pack': unavailable,
  'support:write-release-notes': unavailable,
})
