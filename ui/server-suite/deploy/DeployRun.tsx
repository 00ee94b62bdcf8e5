import { useState } from 'react'
import { DEPLOY_RUN } from '../processes/killProcess.ts'
import { useProcessMonitor } from '../processes/processStore.ts'
import { SuitePanel } from '../SuitePanel.tsx'
import { LastDeployBox } from './LastDeployBox.tsx'
import { RunOutput } from './RunOutput.tsx'
import type { ServerFolders } from './serverFolders.ts'
import { useRollback } from './useOneClickDeploy.ts'
import { useIsDeploying } from './workspaceWork.ts'

/** The output of a deploy and, once it has ended, its result with a button to roll it back. */
export function DeployRun({ folders }: { folders: ServerFolders }) {
  const isDeploying = useIsDeploying()
  const { lastDeploy, rollbackRunning, rollbackLastDeploy } = useRollback(folders)
  return (
    <>
      <RunOutput name={DEPLOY_RUN} />
      {isDeploying ? (
        <BetweenRuns />
      ) : (
        lastDeploy && (
          <LastDeployBox report={lastDeploy} rollbackRunning={rollbackRunning} onRollBack={rollbackLastDeploy} />
        )
      )}
    </>
  )
}

/**
 * Tells what a deploy does while its process isn't running: preparing the workspace before, and restoring it after a
 * Stop.
 */
function BetweenRuns() {
  const run = useProcessMonitor().findLast(({ name }) => name === DEPLOY_RUN)
  if (!run) return <p role="status">Preparing the workspace...</p>
  if (run.running || run.exitCode !== null) return null
  return <p role="status">Stopped. Taking back what was changed on your server...</p>
}

/**
 * Whether a deploy has run since the page was opened. Its panel then stays at the top until the user leaves the page.
 */
export function useSeenDeploy(): boolean {
  const isDeploying = useIsDeploying()
  const [isSeen, setIsSeen] = useState(isDeploying)
  if (isDeploying && !isSeen) setIsSeen(true)
  return isSeen
}

const scrollTo = (panel: HTMLElement | null) => panel?.scrollIntoView({ block: 'center' })

/**
 * The panel of the current deploy. It scrolls into view when a deploy begins, because the start button is far below.
 */
export function DeployRunPanel({ folders }: { folders: ServerFolders }) {
  const isDeploying = useIsDeploying()
  const hint = isDeploying && 'It goes on when you leave this page, and you find it here again.'
  return (
    <div ref={isDeploying ? scrollTo : null}>
      <SuitePanel title="Your Deploy" description={hint}>
        <DeployRun folders={folders} />
      </SuitePanel>
    </div>
  )
}
