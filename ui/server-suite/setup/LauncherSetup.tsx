/*
 * Draws the form for the launcher's folder paths and turns them into a batch file of settings. One
 * set of paths feeds it all: typed folders and the findings of a smart scan go in through
 * `updatePaths`, and the fields, the config text and the definitions panel read them back. Saving
 * and copying stay disabled until `allFilled` holds. Two parts depend on the launcher bridge:
 * without it a notice tells how to paste full paths, with it the definitions panel is shown.
 */
import { Copy, Save } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { FolderField } from '../folders/FolderField.tsx'
import { hasLauncherBridge } from '../folders/launcherApi.ts'
import { launcherPathsIn, useLauncherPaths } from '../folders/launcherPaths.ts'
import { SmartScanButton } from '../folders/SmartScanButton.tsx'
import { useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { storeFoundTools } from '../tools/toolFolders.ts'
import { DefinitionsPanel } from './DefinitionsPanel.tsx'
import { LAUNCHER_PATH_FIELDS } from './launcherPathFields.ts'
import { buildPipelineConfigBat } from './pipelineConfig.ts'
import { useConfigFileActions } from './useConfigFileActions.ts'
import { useDefaultMergeToolPath } from './useDefaultMergeToolPath.ts'

/** The page where the user sets the folders of the server, once for all pages. */
export function LauncherSetup() {
  const { paths, updatePaths, allFilled } = useLauncherPaths()
  // Empty until the launcher has answered, so the fallback for a blank merge tool below can itself
  // be empty for a while.
  const defaultMergeToolPath = useDefaultMergeToolPath()
  // One scan serves two places: the launcher paths among the findings fill this form, and the same
  // findings are passed on for the folders of the outside tools.
  const smartScan = useSmartScan(findings => {
    updatePaths(launcherPathsIn(findings))
    storeFoundTools(findings)
  })
  // The text is built by a callback when the user saves or copies, not at each render. A blank
  // merge tool is replaced here and not in the stored paths, so its field stays blank: with
  // `mergeTool` '' and a default of 'D:\Merge', the builder gets 'D:\Merge', while a folder that
  // the user typed wins over the default.
  const { savingConfig, saveConfigToDisk, copyConfigToClipboard } = useConfigFileActions(
    () => buildPipelineConfigBat({ ...paths, mergeTool: paths.mergeTool || defaultMergeToolPath }),
    allFilled,
  )

  return (
    <SuitePage
      title="Launcher Setup"
      subtitle="Configure the folders Tessmark needs to export, merge, bin, and deploy your custom content."
    >
      <SuitePanel
        title="Configure Folder Paths"
        description="These paths are saved locally and only need to be configured once. Client and Merge Pipeline override paths are optional."
        actions={<SmartScanButton smartScan={smartScan} />}
      >
        <WhatThisDoes title="What to configure">
          Choose your Custom Creations folder and Ouroboros folder. Leave optional paths blank unless your merge
          pipeline or client folder lives somewhere custom.
        </WhatThisDoes>
        <div className="form-grid">
          {LAUNCHER_PATH_FIELDS.map(({ key, ...field }) => (
            <FolderField key={key} {...field} value={paths[key]} onChange={folder => updatePaths({ [key]: folder })} />
          ))}
        </div>
        {!hasLauncherBridge() && (
          <Notice tone="info">
            <p>
              <strong>Browser Limitation:</strong> Browsers can only display the folder name, not the full path. After
              selecting a folder, copy the complete path from File Explorer and paste it into the field above.
            </p>
          </Notice>
        )}
        <div className="tm-row">
          <WorkButton
            icon={Save}
            variant="primary"
            working={savingConfig}
            disabled={!allFilled}
            onClick={saveConfigToDisk}
          >
            Save Configuration
          </WorkButton>
          <Button disabled={!allFilled} onClick={copyConfigToClipboard}>
            <Copy aria-hidden />
            Copy Configuration
          </Button>
        </div>
        <p className="text-sm text-muted">
          Save the file as <code>tm-config.bat</code> inside your <code>i2401-bin-server-develop</code> folder.
        </p>
      </SuitePanel>
      {hasLauncherBridge() && <DefinitionsPanel ouroRoot={paths.ouroRoot} />}
    </SuitePage>
  )
}
