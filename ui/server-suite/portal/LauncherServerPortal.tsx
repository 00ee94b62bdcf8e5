/*
 * Lets the user launch a server's batch files from one of two folders: a client folder set by
 * hand, which is stored, or the CityVault folder from the tool settings or a scan. The folder in
 * use is worked out on each render and handed to all batch buttons. A query separately checks
 * which batch files exist in the CityVault folder, and its answers become the marks on the
 * buttons.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { FolderField } from '../folders/FolderField.tsx'
import { hasLauncherBridge, launcherPathExists } from '../folders/launcherApi.ts'
import { useServerPortalPaths } from '../folders/serverPortalPaths.ts'
import { SmartScanButton } from '../folders/SmartScanButton.tsx'
import { useSmartScan } from '../folders/useSmartScan.ts'
import { SuitePage } from '../SuitePage.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { scanCityVaultBatchFiles } from '../tools/cityVault.ts'
import { cityVaultConfig } from '../tools/toolFolders.ts'
import { BatchButton } from './BatchButton.tsx'
import { CONFIGURE_SERVER, SERVER_BATCH_BUTTONS } from './serverBatchButtons.ts'

/** Starts and stops a local server by the batch files that came with it. */
export function LauncherServerPortal() {
  const { serverPaths, updateServerPaths } = useServerPortalPaths()
  const { clientFolder } = serverPaths
  // A folder that the scan finds here is not stored. Only the Tool Integrations page stores it.
  const [vaultFolder, setVaultFolder] = useState(() => cityVaultConfig.load().root)
  // Reacts to a found CityVault folder only. A scan that finds none leaves the folder in use
  // untouched instead of clearing it.
  const smartScan = useSmartScan(({ cityVaultRoot }) => cityVaultRoot && setVaultFolder(cityVaultRoot))
  // The folder is part of the query key, so another folder gets a check of its own rather than the
  // answers for the previous one. An empty folder is not checked at all.
  const { data: checks } = useQuery({
    queryKey: ['cityVaultBatchFiles', vaultFolder],
    queryFn: () => scanCityVaultBatchFiles(vaultFolder, launcherPathExists),
    enabled: vaultFolder !== '',
  })
  // The manual folder wins, and an empty string counts as not set. With "C:\Client" by hand and
  // "D:\Vault" from CityVault, files start from "C:\Client"; once the field is cleared, from
  // "D:\Vault". If both are empty, the result is empty and the batch buttons are disabled.
  const folder = clientFolder || vaultFolder
  // Must follow the same precedence as the folder above, or the status pill would name the wrong
  // source. With neither folder set this is an empty string, shown as "Not configured".
  const source = clientFolder ? 'Manual client folder' : vaultFolder && 'CityVault'
  // Tells about the CityVault folder even while the manual one is in use. Undefined while there is
  // no answer for the file, and then the button has no mark.
  const isFound = (key: string) => checks?.find(check => check.key === key)?.found

  return (
    <SuitePage
      title="Server Portal"
      subtitle="Basic small-server controls: configure your client folder or CityVault, then launch server and client batch files."
      actions={
        <>
          <SmartScanButton smartScan={smartScan} />
          <StatusPill variant={source ? 'success' : 'warning'}>{source || 'Not configured'}</StatusPill>
        </>
      }
    >
      <SuitePanel
        title="Client Files Location"
        description="Point to your Client folder where the server batch files are located, or configure CityVault in Tool Integrations."
      >
        {vaultFolder && (
          <p className="break-words">
            Using CityVault folder: <code>{vaultFolder}</code>
          </p>
        )}
        <FolderField
          label="Manual Client Folder (Optional)"
          description="Override the CityVault folder if your client files live elsewhere."
          placeholder="C:\...\Ouroboros-v2i210\Client"
          value={clientFolder}
          onChange={picked => updateServerPaths({ clientFolder: picked })}
        />
        {clientFolder && vaultFolder && (
          <p className="text-muted">Manual folder override is active. Clear it to fall back to CityVault.</p>
        )}
      </SuitePanel>
      <SuitePanel title="Server Configuration">
        <div className="grid gap-3 sm:grid-cols-2 lg:grid-cols-3">
          <BatchButton
            batch={CONFIGURE_SERVER}
            folder={folder}
            isFound={isFound(CONFIGURE_SERVER.key)}
            launched="Configure_Your_Server.bat launched."
          />
        </div>
      </SuitePanel>
      <SuitePanel title="Server Controls">
        <WhatThisDoes title="How to use">
          Start with "Startup Server" for quick testing. Use "All Maps" only when you need a full server. Launch the
          Client after the server is ready.
        </WhatThisDoes>
        <div className="grid gap-3 sm:grid-cols-2 lg:grid-cols-3">
          {SERVER_BATCH_BUTTONS.map(batch => (
            <BatchButton key={batch.key} batch={batch} folder={folder} isFound={isFound(batch.key)} />
          ))}
        </div>
        {!hasLauncherBridge() && (
          <Notice tone="info">
            Browsers cannot run .bat files directly. Buttons above will show instructions; navigate to your Client
            folder and double-click the corresponding batch file.
          </Notice>
        )}
      </SuitePanel>
    </SuitePage>
  )
}
