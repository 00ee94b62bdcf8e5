import type { HandlersOf } from '#bridge/call.ts'
import type { SupportChannels } from '#bridge/supportChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

export const issueHandlers = (_services: HostServices): HandlersOf<SupportChannels> => ({
  'support:get-default-inbox-path': unavailable,
  'support:pick-inbox-folder': () => Promise.resolve(null),
  'support:write-issue': unavailable,
  'support:open-inbox-folder': unavailable,
})
