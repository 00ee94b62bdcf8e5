import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { textOf } from '#ui/records/looseValue.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import type { LauncherPaths } from '../folders/launcherPaths.ts'
import { keepLastDeploy, keepRollback, useLastDeploy } from '#ui/data/lastDeploy.ts'
import { readPipelineReport } from './reports.ts'
import { requireOuroRoot, type ServerFolders } from './serverFolders.ts'
import { mustWaitFor, useIsDeploying, workKey } from './workspaceWork.ts'

interface DeployPlan {
  paths: LauncherPaths
  trustedRoots: readonly string[]
  /** Answers whether the deploy may go on; what kept it has been told then. */
  prepare: () => Promise<boolean>
}

/** A step that fails ends the run with one message. */
async function deploy({ paths, trustedRoots, prepare }: DeployPlan): Promise<void> {
  requireOuroRoot({ ouroRoot: paths.ouroRoot, trustedRoots })
  const launcher = launcherApi()
  const { creationsRoot, ouroRoot, mergeTool, clientRoot } = paths
  const folders = { creationsRoot, ouroRoot, mergeTool, trustedRoots }

  const written = await launcher?.writePipelineConfig({ ...folders, clientRoot })
  if (written && !written.ok) throw new Error(written.error || 'Unable to write tm-config.bat before deployment.')
  if (!(await prepare())) return
  if (!launcher) {
    toast.info(
      'Automatic launch is unavailable in this environment. Open your binning folder and run tm-master-pipeline.bat.',
    )
    return
  }

  const { ok, result, error } = await launcher.runMasterPipeline(folders)
  const report = readPipelineReport(result ?? {})
  // A run that the host refused to start has no result at all, and changed nothing.
  if (result !== undefined) keepLastDeploy(report)
  if (!ok) throw new Error(error || report.status || 'One-click deployment failed.')
  toast.success('One-click deployment completed.')
}

async function rollBack({ ouroRoot, trustedRoots }: ServerFolders, backupDir: string): Promise<void> {
  const launcher = launcherApi()
  if (!launcher) throw new Error('Rollback is only available in desktop mode.')
  const { ok, result, error } = await launcher.rollbackDeploy({ ouroRoot, backupDir, trustedRoots })
  if (!ok) throw new Error(error || textOf(result?.output) || 'Rollback failed.')
  keepRollback(readPipelineReport(result ?? {}).backupDir)
  toast.success('Deployment rollback completed.')
}

/** Carries the exported creations into the test server, and back out. */
export function useOneClickDeploy(plan: DeployPlan) {
  const lastDeploy = useLastDeploy()
  const isDeploying = useIsDeploying()
  const onError = (error: Error) => toast.error(error.message)
  const run = useMutation({ mutationKey: workKey('deploy'), mutationFn: () => deploy(plan), onError })
  const back = useMutation({
    mutationKey: workKey('rollback'),
    mutationFn: (backupDir: string) =>
      rollBack({ ouroRoot: plan.paths.ouroRoot, trustedRoots: plan.trustedRoots }, backupDir),
    onError,
  })

  return {
    lastDeploy,
    isDeploying,
    rollbackRunning: back.isPending,
    runMasterPipeline: () => mustWaitFor('deploy', 'readiness', 'preparation', 'rollback') || run.mutate(),
    rollbackLastDeploy: () => mustWaitFor('deploy') || back.mutate(lastDeploy?.backupDir ?? ''),
  }
}
