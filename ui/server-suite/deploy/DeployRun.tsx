import { useState } from 'react'
import { SuitePanel } from '../SuitePanel.tsx'
import { DEPLOY_RUN } from '../processes/killProcess.ts'
import { useProcessMonitor } from '../processes/processStore.ts'
import { LastDeployBox } from './LastDeployBox.tsx'
import { RunOutput } from './RunOutput.tsx'
import type { ServerFolders } from './serverFolders.ts'
import { useRollback } from './useOneClickDeploy.ts'
import { useIsDeploying } from './workspaceWork.ts'

/** What a deploy prints, and once it has ended, how that went and the way back. */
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

/** A deploy is more than the run that one sees: the workspace is prepared before, and put back after a Stop. */
function BetweenRuns() {
  const run = useProcessMonitor().findLast(({ name }) => name === DEPLOY_RUN)
  if (!run) return <p role="status">Preparing the workspace...</p>
  if (run.running || run.exitCode !== null) return null
  return <p role="status">Stopped. Taking back what was changed on your server...</p>
}

/** Once a deploy has been seen on this page, it keeps its place at the top until the page is left. */
export function useSeenDeploy(): boolean {
  const isDeploying = useIsDeploying()
  const [isSeen, setIsSeen] = useState(isDeploying)
  if (isDeploying && !isSeen) setIsSeen(true)
  return isSeen
}

const scrollTo = (panel: HTMLElement | null) => panel?.scrollIntoView({ block: 'center' })

/** Comes into sight whenever a deploy begins: the button that starts it is far below. */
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
