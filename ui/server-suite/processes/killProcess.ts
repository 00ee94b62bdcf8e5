import { launcherApi } from '../folders/launcherApi.ts'
import { tellResult } from '../folders/tellResult.ts'
import type { ProcessRecord } from './processRecords.ts'
import { clearProcess } from './processStore.ts'

/** The deploy says itself how it has ended, once the server is as it was. */
export const DEPLOY_RUN = 'Tessmark Master Pipeline'

/** Stops a program. The host refuses for shortcuts and the readiness check, which it only shows. */
export async function killProcess({ id, name }: ProcessRecord): Promise<void> {
  const answer = await launcherApi()?.killProcess({ processId: id })
  if (!answer) return
  if (!answer.ok || name !== DEPLOY_RUN) tellResult(answer, 'Process terminated.', 'Failed to kill process.')
  if (answer.ok) clearProcess(id)
}
