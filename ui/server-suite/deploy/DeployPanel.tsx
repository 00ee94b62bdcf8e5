/*
 * Offers the one-click deploy and holds it back until the folders are named and the readiness
 * check has passed. The state of the workspace preparation is created here and shared:
 * PreparationBox shows and changes it, and the deploy reads it in its prepare step. The children
 * go below the button, where the page puts the output of a run.
 */
import { Rocket } from 'lucide-react'
import type { ReactNode } from 'react'
import { toast } from 'sonner'
import { Notice } from '#ui/kit/Notice.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { LauncherPaths } from '../folders/launcherPaths.ts'
import { SuitePanel } from '../SuitePanel.tsx'
import { PreparationBox } from './PreparationBox.tsx'
import { useOneClickDeploy } from './useOneClickDeploy.ts'
import { useWorkspacePreparation } from './useWorkspacePreparation.ts'

interface DeployPanelProps {
  paths: LauncherPaths
  trustedRoots: readonly string[]
  /** Whether the readiness check has passed since the page was opened. */
  isReady: boolean
  /**
   * Used for the button and the hint under it. The deploy function itself tests only isReady.
   */
  hasFolders: boolean
  children: ReactNode
}

export function DeployPanel({ paths, trustedRoots, isReady, hasFolders, children }: DeployPanelProps) {
  const { ouroRoot, clientRoot } = paths
  // Called before useOneClickDeploy, whose prepare step needs the checkbox state and the function
  // taken from it.
  const preparation = useWorkspacePreparation({ ouroRoot, clientRoot, trustedRoots })
  const { prepareBeforeDeploy, prepareOurodevWorkspace } = preparation
  const { isDeploying, runMasterPipeline } = useOneClickDeploy({
    paths,
    trustedRoots,
    // With the box unticked this resolves to true at once and leaves the workspace alone. With it
    // ticked, the result is that of the preparation, which is asked to run quietly.
    prepare: async () => !prepareBeforeDeploy || prepareOurodevWorkspace({ quiet: true }),
  })

  // The button is disabled too while isReady is false, so the message is a second guard for a call
  // that comes in anyway.
  const deploy = () =>
    isReady
      ? runMasterPipeline()
      : toast.error('Run the Server Readiness Check and resolve blockers before automatic deployment.')

  return (
    <SuitePanel
      title="Deploy Your Content"
      description="Build and deploy your custom creations through the verified staging, merge, and binning workflow."
    >
      <WhatThisDoes>
        After readiness is READY, this stages your exported files, merges them into the source tree, runs the binner,
        and deploys the result to your test client/server folders.
      </WhatThisDoes>
      <PreparationBox preparation={preparation} hasServer={paths.ouroRoot !== ''} />
      <Notice tone="info" title="Pre-Deployment Checklist">
        Ensure your playable server and client are not running before deployment. The pipeline uses the Ourodev update
        binner route; a full rebuild is reserved for advanced diagnostics.
      </Notice>
      <WorkButton
        icon={Rocket}
        variant="primary"
        size="large"
        working={isDeploying}
        disabled={!hasFolders || !isReady}
        onClick={deploy}
      >
        Run One-Click Deploy
      </WorkButton>
      {!isReady && !isDeploying && (
        <p className="text-center text-sm text-muted">
          {hasFolders
            ? 'Run the Server Readiness Check above first. When it has passed, this button works.'
            : 'Name your folders first, then run the Server Readiness Check.'}
        </p>
      )}
      {children}
    </SuitePanel>
  )
}
