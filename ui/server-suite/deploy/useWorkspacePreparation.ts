/*
 * Prepares the server's workspace and looks after the quarantine folder that this may leave. Two
 * mutations share the work: one prepares and holds the report, the other clears the folder named
 * in that report. The result handed to the page is the report with the outcome of the clearing
 * laid over it, so the two have to be kept in step.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { toast } from 'sonner'
import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import { openPath } from '../folders/openPath.ts'
import { type PreparationReport, readPreparation } from './reports.ts'
import { buildScriptCommand, type CheckOutcome, offerCommand } from './scriptCommand.ts'
import { requireOuroRoot, type ServerFolders } from './serverFolders.ts'
import { tellTakenBack } from './tellTakenBack.ts'
import { mustWaitFor, workKey } from './workspaceWork.ts'

async function prepare(folders: ServerFolders, quiet: boolean): Promise<CheckOutcome<PreparationReport>> {
  requireOuroRoot(folders)
  const launcher = launcherApi()
  if (!launcher) {
    const command = buildScriptCommand('ourodev:prepare-workspace', folders.ouroRoot, { after: '--json' })
    return offerCommand(command, 'Workspace preparation command copied. Run it from the project root before deploying.')
  }
  const { ok, result, error } = await launcher.prepareOurodevWorkspace(folders)
  // Without a result, the empty object reads as ok: false, so the run ends in the throw below.
  const report = readPreparation(result ?? {})
  // Comes before the throw, so the user hears about an undone deploy even if the preparation
  // itself has failed.
  tellTakenBack(result)
  // Both the run and its report must say ok. The message is the run's error if there is one, then
  // the first error of the report, then the fixed text.
  if (!ok || !report.ok) throw new Error(error || report.errors[0] || 'Workspace preparation failed.')
  if (!quiet) {
    toast.success(
      report.status === 'PREPARED'
        ? `Workspace prepared. ${report.moved} stale item(s) quarantined.`
        : 'Workspace is already clean.',
    )
  }
  return { report }
}

async function clearQuarantine({ ouroRoot, trustedRoots }: ServerFolders, quarantineRoot: string): Promise<void> {
  const launcher = launcherApi()
  if (!launcher) throw new Error('Quarantine cleanup is only available in desktop mode.')
  // The quarantine folder joins the trusted roots for this call, so that the host may access it.
  const answer = await launcher.clearQuarantine({
    ouroRoot,
    quarantineRoot,
    trustedRoots: [...trustedRoots, quarantineRoot],
  })
  unwrapAnswer(answer, 'Unable to clear quarantine folder.')
}

/**
 * Laid over the last report once the folder is cleared: a report with PREPARED and 3 moved items
 * then reads CLEARED and 0, while ok and errors stay as they were.
 */
const CLEARED = { status: 'CLEARED', moved: 0, quarantineRoot: '' }

/** Moves leftovers of earlier runs into a quarantine folder, which the user can open and clear. */
export function useWorkspacePreparation(folders: ServerFolders) {
  const [prepareBeforeDeploy, setPrepareBeforeDeploy] = useState(true)
  const clear = useMutation({
    mutationFn: (quarantineRoot: string) => clearQuarantine(folders, quarantineRoot),
    onSuccess: () => toast.success('Quarantine folder cleared.'),
    onError: error => toast.error(error.message),
  })
  const { mutateAsync, isPending, data } = useMutation({
    mutationKey: workKey('preparation'),
    mutationFn: (quiet: boolean) => prepare(folders, quiet),
    // Without this, isSuccess of an earlier clearing would stay true and show the new report as
    // CLEARED.
    onMutate: () => clear.reset(),
    onError: error => toast.error(error.message),
  })
  const quarantineRoot = data?.report?.quarantineRoot ?? ''

  /** Returns whether the workspace is clean now. Failures are shown even when quiet. */
  const prepareOurodevWorkspace = async ({ quiet = false } = {}) => {
    // The catch only keeps the rejection from the caller, since onError shows the message.
    const outcome = await mutateAsync(quiet).catch(() => undefined)
    // An outcome with just a fallback command has no report, so this is false without a launcher,
    // as it is after a failure.
    return outcome?.report !== undefined
  }

  return {
    prepareBeforeDeploy,
    setPrepareBeforeDeploy,
    prepareRunning: isPending,
    prepareResult: data?.report && { ...data.report, ...(clear.isSuccess && CLEARED) },
    prepareFallbackCommand: data?.fallbackCommand,
    prepareOurodevWorkspace,
    // The wait is checked here and not in prepareOurodevWorkspace, so a deploy that is already
    // running can await that function without being held up by its own work key.
    prepareNow: () => mustWaitFor('deploy') || void prepareOurodevWorkspace(),
    clearPreparedQuarantine: () => clear.mutate(quarantineRoot),
    openPreparedQuarantine: () =>
      openPath(quarantineRoot, [...folders.trustedRoots, quarantineRoot], {
        opened: 'Quarantine folder opened.',
        failed: 'Unable to open quarantine folder.',
        copied: 'Quarantine path copied.',
      }),
  }
}
