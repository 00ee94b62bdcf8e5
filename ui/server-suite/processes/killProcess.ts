import { launcherApi } from '../folders/launcherApi.ts'
import { tellResult } from '../folders/tellResult.ts'
import { clearProcess } from './processStore.ts'

/** Stops a program. The host refuses for shortcuts and the readiness check, which it only shows. */
export async function killProcess(id: string): Promise<void> {
  const answer = await launcherApi()?.killProcess({ processId: id })
  if (!answer) return
  tellResult(answer, 'Process terminated.', 'Failed to kill process.')
  if (answer.ok) clearProcess(id)
}
