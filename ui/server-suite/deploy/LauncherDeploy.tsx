/*
 * Puts the deploy page together and owns the state that its panels share. The launcher paths feed
 * the folders, these feed the readiness check, and its result unlocks the deploy panel. A smart
 * scan writes the folders it finds into the same paths, so the panels follow without further
 * steps.
 */
import { launcherPathsIn, useLauncherPaths } from '../folders/launcherPaths.ts'
import { useServerPortalPaths } from '../folders/serverPortalPaths.ts'
import { SmartScanButton } from '../folders/SmartScanButton.tsx'
import { collectTrustedRoots } from '../folders/trustedRoots.ts'
import { useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { BinSetupPanel } from './BinSetupPanel.tsx'
import { DeploymentRoutePanel } from './DeploymentRoutePanel.tsx'
import { DeployPanel } from './DeployPanel.tsx'
import { DeployRun, DeployRunPanel, useSeenDeploy } from './DeployRun.tsx'
import { ReadinessPanel } from './ReadinessPanel.tsx'
import { useReadinessHarness } from './useReadinessHarness.ts'

/** The deploy page. It guides from exported content to a running test server. */
export function LauncherDeploy() {
  const { paths, updatePaths, allFilled } = useLauncherPaths()
  const { serverPaths } = useServerPortalPaths()
  const smartScan = useSmartScan(findings => updatePaths(launcherPathsIn(findings)))
  const trustedRoots = collectTrustedRoots(paths, serverPaths)
  const folders = { ouroRoot: paths.ouroRoot, clientRoot: paths.clientRoot, trustedRoots }
  // Called here and not in ReadinessPanel, because the route panel and the deploy panel need the
  // result as well.
  const harness = useReadinessHarness(folders)
  // Decides where the one DeployRun goes: inside the deploy panel at first, and in the panel at
  // the top once a deploy has been seen.
  const isDeploySeen = useSeenDeploy()
  // Strictly READY: a PARTIAL result or none keeps the deploy locked.
  const isReady = harness.readinessResult?.status === 'READY'

  return (
    <SuitePage
      title="Deploy Content"
      subtitle="Check your server, prepare a safe workspace, then build and deploy your content."
      actions={<SmartScanButton smartScan={smartScan} />}
    >
      {isDeploySeen && <DeployRunPanel folders={folders} />}
      <DeploymentRoutePanel readiness={harness.readinessResult} />
      <BinSetupPanel folders={folders} />
      <ReadinessPanel harness={harness} />
      <DeployPanel paths={paths} trustedRoots={trustedRoots} isReady={isReady} hasFolders={allFilled}>
        {!isDeploySeen && <DeployRun folders={folders} />}
      </DeployPanel>
    </SuitePage>
  )
}
