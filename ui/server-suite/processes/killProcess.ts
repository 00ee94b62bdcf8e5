import { launcherApi } from '../folders/launcherApi.ts'
import { tellResult } from '../folders/tellResult.ts'
import type { ProcessRecord } from './processRecords.ts'
import { clearProcess } from './processStore.ts'

/**
 * The name of a deploy's process. Stopping it shows no message here: the deploy does that itself once the server is
 * restored.
 */
export const DEPLOY_RUN = 'Tessmark Master Pipeline'

/** Stops a program. The host refuses this for shortcuts and for the readiness check. */
export async function killProcess({ id, name }: ProcessRecord): Promise<void> {
  const answer = await launcherApi()?.killProcess({ processId: id })
  if (!answer) return
  if (!answer.ok || name !== DEPLOY_RUN) tellResult(answer, 'Process terminated.', 'Failed to kill process.')
  if (answer.ok) clearProcess(id)
}
