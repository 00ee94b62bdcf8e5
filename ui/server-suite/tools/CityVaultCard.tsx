/*
 * Lets the user point at CityVault and shows which of its known batch files exist there. The
 * stored root goes into the scan, the scan returns one entry for each file it looked for, and the
 * pill and the rows are drawn from these entries. A new root drops them, so the list does not
 * outlive the folder it describes.
 */
import { Check, FolderOpen, Search, X } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { FolderField } from '../folders/FolderField.tsx'
import { launcherPathExists } from '../folders/launcherApi.ts'
import { openPath } from '../folders/openPath.ts'
import { useStoredFolders } from '../folders/storedFolders.ts'
import { type BatchFileCheck, scanCityVaultBatchFiles } from './cityVault.ts'
import { cityVaultConfig } from './toolFolders.ts'
import { ToolPanel } from './ToolPanel.tsx'
import { useToolCheck } from './useToolCheck.ts'

const OPEN_FOLDER = {
  opened: 'CityVault folder opened.',
  failed: 'Unable to open folder.',
  copied: 'CityVault folder path copied.',
}

/**
 * Counts for the toast but returns the whole list, so that the card can show missing files too:
 * with three entries of which two are found, the toast says 2 and the card draws three rows.
 */
async function scanAndTell(root: string) {
  const files = await scanCityVaultBatchFiles(root, launcherPathExists)
  const count = files.filter(({ found }) => found).length
  if (count > 0) toast.success(`Found ${count} batch file(s) in CityVault.`)
  else toast.warning('No known server batch files found in the configured CityVault folder.')
  return files
}

export function CityVaultCard() {
  const [{ root }, updateFolders] = useStoredFolders(cityVaultConfig)
  // Without a result the list is empty, so the code below can use `some` and `length` with no
  // check of its own.
  const { found: files = [], checking, check, forget } = useToolCheck(root, scanAndTell)

  // The pill needs at least one file that was found, the list just needs entries. A scan that
  // finds none of them thus leaves the pill at 'Not configured' and still shows the rows, marked
  // as missing.
  return (
    <ToolPanel
      title="CityVault"
      description="Discover CityVault and connect its server batch files to the Server Portal."
      found={files.some(({ found }) => found) ? 'Batches found' : null}
    >
      <WhatThisDoes title="What CityVault does">
        CityVault is an external City of Heroes server package. Tessmark can discover it, list its batch files, and use
        them in the Server Portal.
      </WhatThisDoes>
      <FolderField
        label="CityVault Folder"
        description="The root folder containing CityVault batch files."
        placeholder="C:\...\CityVault"
        value={root}
        onChange={folder => {
          updateFolders({ root: folder })
          forget()
        }}
      />
      <div className="tm-row">
        <WorkButton icon={Search} working={checking} disabled={!root} onClick={check}>
          Scan Batch Files
        </WorkButton>
        <Button disabled={!root} onClick={() => void openPath(root, [root], OPEN_FOLDER)}>
          <FolderOpen aria-hidden />
          Open Folder
        </Button>
      </div>
      {files.length > 0 && (
        <div>
          <h3 className="font-semibold">Detected Batch Files</h3>
          <ul>
            {files.map(file => (
              <BatchFileRow key={file.key} file={file} />
            ))}
          </ul>
        </div>
      )}
    </ToolPanel>
  )
}

/**
 * The icons are hidden from screen readers, so the text at the end of the row has to tell the
 * state as well. The card above can use this constant because it reads it when it renders, after
 * the module has loaded.
 */
const BatchFileRow = ({ file: { label, found } }: { file: BatchFileCheck }) => (
  <li className="flex items-center gap-2 py-1">
    {found ? <Check aria-hidden className="size-4 text-success" /> : <X aria-hidden className="size-4 text-danger" />}
    {label}
    <span className="ml-auto text-sm text-muted">{found ? 'Found' : 'Missing'}</span>
  </li>
)
