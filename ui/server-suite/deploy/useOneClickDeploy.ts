import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import type { DeployAnswers, ScriptRunResult } from '#bridge/launcherChannels.ts'
import { keepLastDeploy, keepRollback, noteBegun, useLastDeploy } from '#ui/data/lastDeploy.ts'
import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import type { LauncherPaths } from '../folders/launcherPaths.ts'
import { DEPLOY_RUN } from '../processes/killProcess.ts'
import { clearRun } from '../processes/processStore.ts'
import { findQuestion, findRollbackQuestion } from './deployQuestions.tsx'
import { readPipelineReport } from './reports.ts'
import { requireOuroRoot, type ServerFolders } from './serverFolders.ts'
import { mustWaitFor, useIsDeploying, workKey } from './workspaceWork.ts'

interface DeployPlan {
  paths: LauncherPaths
  trustedRoots: readonly string[]
  /** Runs before the deploy and returns whether it may go on. If not, the user has been told why. */
  prepare: () => Promise<boolean>
}

type Launcher = NonNullable<ReturnType<typeof launcherApi>>
type Folders = Parameters<Launcher['runMasterPipeline']>[0]

/**
 * Runs the pipeline. If the user has to decide something, the run stops before it writes anything, and starts again
 * with the answer. Returns undefined if the user cancels: nothing was deployed then.
 */
async function runPipeline(
  launcher: Launcher,
  folders: Folders,
  answers: DeployAnswers = { moved: 'ask', changed: 'ask', gone: 'ask' },
): Promise<ScriptRunResult | undefined> {
  const run = await launcher.runMasterPipeline({ ...folders, ...answers })
  const ask = findQuestion(run.result ?? {})
  if (!ask) return run
  clearRun(DEPLOY_RUN)
  const answer = await ask()
  const seen = [...(answers.seen ?? []), textOf(run.result?.question)]
  return answer && runPipeline(launcher, folders, { ...answers, ...answer, seen })
}

/** Runs all steps of a deploy. A step that fails throws, so the user gets one message. */
async function deploy({ paths, trustedRoots, prepare }: DeployPlan): Promise<void> {
  requireOuroRoot(paths)
  clearRun(DEPLOY_RUN)
  const launcher = launcherApi()
  const { creationsRoot, ouroRoot, mergeTool, clientRoot } = paths
  const folders = { creationsRoot, ouroRoot, mergeTool, clientRoot, trustedRoots }

  const written = await launcher?.writePipelineConfig(folders)
  if (written) unwrapAnswer(written, 'Unable to write tm-config.bat before deployment.')
  if (!(await prepare())) return
  if (!launcher) {
    toast.info(
      'Automatic launch is unavailable in this environment. Open your binning folder and run tm-master-pipeline.bat.',
    )
    return
  }

  const forgetDeploy = noteBegun(ouroRoot)
  const run = await runPipeline(launcher, folders)
  // A run that the host refused to start has no result at all, and changed nothing.
  if (run?.result === undefined) forgetDeploy()
  if (!run) {
    toast.info('Nothing was deployed. The server is as it was.')
    return
  }
  const { ok, result, error } = run
  const report = readPipelineReport(result ?? {})
  if (result !== undefined) keepLastDeploy(report)
  if (report.status === 'STOPPED') {
    toast.info(textOf(result?.message))
    return
  }
  if (!ok) throw new Error(error || report.status || 'One-click deployment failed.')
  toast.success('One-click deployment completed.')
}

async function rollBack(folders: ServerFolders, backupDir: string): Promise<void> {
  const launcher = launcherApi()
  if (!launcher) throw new Error('Rollback is only available in desktop mode.')
  const forgetRollback = noteBegun(folders.ouroRoot, true)
  const first = await launcher.rollbackDeploy({ ...folders, backupDir, changed: 'ask' })
  const ask = findRollbackQuestion(first.result ?? {})
  if (ask && !(await ask())) {
    forgetRollback()
    toast.info('Nothing was rolled back. The server is as it was.')
    return
  }
  const { ok, result, error } = ask ? await launcher.rollbackDeploy({ ...folders, backupDir }) : first
  if (!ok) {
    forgetRollback()
    throw new Error(error || textOf(result?.output) || 'Rollback failed.')
  }
  const { backupDir: next, told } = readPipelineReport(result ?? {})
  keepRollback(next, told)
  toast.success('Deployment rollback completed.')
}

const tellFailure = (error: Error) => toast.error(error.message)

/** Deploys the exported creations to the test server. */
export function useOneClickDeploy(plan: DeployPlan) {
  const isDeploying = useIsDeploying()
  const { mutate } = useMutation({
    mutationKey: workKey('deploy'),
    mutationFn: () => deploy(plan),
    onError: tellFailure,
  })
  return {
    isDeploying,
    runMasterPipeline: () => mustWaitFor('deploy', 'readiness', 'preparation', 'rollback') || mutate(),
  }
}

/** Restores the server from the backup of the last deploy. */
export function useRollback(folders: ServerFolders) {
  const lastDeploy = useLastDeploy()
  const { mutate, isPending } = useMutation({
    mutationKey: workKey('rollback'),
    mutationFn: (backupDir: string) => rollBack(folders, backupDir),
    onError: tellFailure,
  })
  return {
    lastDeploy,
    rollbackRunning: isPending,
    rollbackLastDeploy: () => mustWaitFor('deploy') || mutate(lastDeploy?.backupDir ?? ''),
  }
}
