/*
 * Runs the patch check through the launcher, or offers its command where there is no launcher. The
 * hook keeps the last outcome in its mutation and splits it into a report and a fallback command,
 * of which at most one is set.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { launcherApi } from '../folders/launcherApi.ts'
import { type PatchStatusReport, readPatchStatus } from './reports.ts'
import { buildScriptCommand, type CheckOutcome, offerCommand } from './scriptCommand.ts'
import { requireOuroRoot, type ServerFolders } from './serverFolders.ts'

async function checkPatches(folders: ServerFolders): Promise<CheckOutcome<PatchStatusReport>> {
  requireOuroRoot(folders)
  const launcher = launcherApi()
  if (!launcher) {
    const command = buildScriptCommand('ourodev:patch-status', folders.ouroRoot, { after: '--json' })
    return offerCommand(command, 'Bin setup check command copied. Run it from the project root.')
  }
  const { result, error } = await launcher.getOurodevPatchStatus(folders)
  // A result counts even if an error came with it; only a run without one fails. A status other
  // than READY gives a warning and still returns the report.
  if (!result) throw new Error(error || 'Bin setup check failed to start.')
  const report = readPatchStatus(result)
  if (report.status === 'READY') toast.success('Bin setup baseline patches are applied.')
  else toast.warning(`Bin setup check reported ${report.status || 'issues'}.`)
  return { report }
}

/** Checks whether the server's sources have the fixes that its binner needs. */
export function useOurodevPatchStatus(folders: ServerFolders) {
  // Has no mutation key, so mustWaitFor can't find this check while it runs.
  const { mutate, isPending, data } = useMutation({
    mutationFn: () => checkPatches(folders),
    onError: error => toast.error(error.message),
  })
  return {
    patchStatusRunning: isPending,
    patchStatusResult: data?.report,
    patchStatusFallbackCommand: data?.fallbackCommand,
    runOurodevPatchStatus: () => mutate(),
  }
}
