/*
 * Runs the readiness check for all suites and shows its outcome only for the server that it was
 * started with. The same result is read twice: as a readiness report for the page and, if the
 * binner ran, as a pipeline report whose backup folder goes to keepMissedRun. The mutation carries
 * a work key, so other work can see that the check is running.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { keepMissedRun } from '#ui/data/lastDeploy.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import { openPath } from '../folders/openPath.ts'
import { type ReadinessReport, readPipelineReport, readReadinessReport } from './reports.ts'
import { buildScriptCommand, type CheckOutcome, offerCommand } from './scriptCommand.ts'
import type { ServerFolders } from './serverFolders.ts'
import { tellTakenBack } from './tellTakenBack.ts'
import { mustWaitFor, workKey } from './workspaceWork.ts'

/**
 * An empty ouroRoot isn't refused here. The fallback command then has no --ouro-root and reads:
 * npm run readiness:harness -- --suite all
 */
async function checkReadiness(folders: ServerFolders): Promise<CheckOutcome<ReadinessReport>> {
  const launcher = launcherApi()
  if (!launcher) {
    const command = buildScriptCommand('readiness:harness', folders.ouroRoot, { before: '--suite all' })
    return offerCommand(command, 'Server readiness command copied. Run it from the project root.')
  }
  const { result, error } = await launcher.runReadinessHarness({ suite: 'all', ...folders })
  // Only a missing result is a failure. A status such as PARTIAL ends in a warning and is still
  // returned as a report.
  if (!result) throw new Error(error || 'Server Readiness Check failed to start.')
  const report = readReadinessReport(result)
  tellTakenBack(result)
  // A check that ended before the binner ran knows nothing about deploys.
  if (result.binnerResult) keepMissedRun(folders.ouroRoot, readPipelineReport(result).backupDir)
  if (report.status === 'READY') toast.success('Server Readiness Check passed.')
  else toast.warning(`Server Readiness Check reported ${report.status || 'issues'}.`)
  return { report }
}

/** Runs the readiness check: does made-up content of every suite pass the server's own tools? */
export function useReadinessHarness(folders: ServerFolders) {
  const { mutate, isPending, data, variables } = useMutation({
    mutationKey: workKey('readiness'),
    mutationFn: checkReadiness,
    onError: error => toast.error(error.message),
  })
  // A result only counts for the server that was checked.
  const outcome = variables?.ouroRoot === folders.ouroRoot ? data : undefined
  const logsRoot = outcome?.report?.logsRoot ?? ''

  return {
    readinessRunning: isPending,
    readinessResult: outcome?.report,
    readinessFallbackCommand: outcome?.fallbackCommand,
    // Passes folders as the mutation's variable because variables keeps what the check was started
    // with. After a check of D:/one, a switch to D:/two makes the two ouroRoot values differ, and
    // the result is hidden. While a deploy runs, mustWaitFor returns true and the || skips the
    // check.
    runReadinessHarness: () => mustWaitFor('deploy') || mutate(folders),
    openReadinessLogs: () =>
      openPath(logsRoot, [...folders.trustedRoots, logsRoot], {
        opened: 'Readiness logs opened.',
        failed: 'Unable to open readiness logs.',
        copied: 'Readiness log path copied.',
      }),
  }
}
