import type { HandlersOf } from '#bridge/call.ts'
import type { LauncherChannels } from '#bridge/launcherChannels.ts'
import type { HostServices } from '../services.ts'
import { unavailable } from '../unavailable.ts'

async function unavailableProvider() {
  const refusal = await unavailable()
  return { ...refusal, status: 'INCOMPLETE' as const, message: refusal.error }
}

export const launcherHandlers = (_services: HostServices): HandlersOf<LauncherChannels> => ({
  'launcher:smart-scan': unavailable,
  'launcher:pick-directory': () => Promise.resolve(null),
  'launcher:open-path': unavailable,
  'launcher:path-exists': unavailable,
  'launcher:run-batch-file': unavailable,
  'launcher:run-readiness-harness': unavailable,
  'launcher:get-ourodev-patch-status': unavailable,
  'launcher:prepare-ourodev-workspace': unavailable,
  'launcher:write-pipeline-config': unavailable,
  'launcher:run-master-pipeline': unavailable,
  'launcher:rollback-deploy': unavailable,
  'launcher:clear-quarantine': unavailable,
  'launcher:get-active-processes': unavailable,
  'launcher:get-default-merge-tool-path': unavailable,
  'launcher:validate-direct-bin': unavailableProvider,
  'launcher:validate-city-hall': unavailableProvider,
  'launcher:scan-for-providers': unavailable,
  'launcher:create-folder-confirmed': unavailable,
  'launcher:stage-to-content-to-deploy': unavailable,
  'launcher:launch-city-hall': unavailable,
  'launcher:kill-process': unavailable,
})
