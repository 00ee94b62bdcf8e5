/*
 * Lets the user point at City Hall and its deploy folder, checks that they exist, opens them and
 * hosts the staging section. The two folders are kept in a stored config, while the result of the
 * last check is held apart from them by `useToolCheck`. A check writes to the store just to fill
 * in an empty deploy folder; an edit by the user goes the other way and drops the result. The pill
 * and the warning about a missing program are drawn from that result, and the staging section
 * needs the deploy folder for its script.
 */
import { FolderOpen, Landmark, Search } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { FolderField } from '../folders/FolderField.tsx'
import { launcherPathExists } from '../folders/launcherApi.ts'
import { openPath } from '../folders/openPath.ts'
import { useStoredFolders } from '../folders/storedFolders.ts'
import { filled } from '../folders/trustedRoots.ts'
import { checkCityHallFolder, cityHallExecutablePath, contentToDeployPath } from './cityHall.ts'
import { CityHallStaging } from './CityHallStaging.tsx'
import { MissingProgram } from './MissingProgram.tsx'
import { cityHallConfig } from './toolFolders.ts'
import { ToolPanel } from './ToolPanel.tsx'
import { useToolCheck } from './useToolCheck.ts'

const OPEN_CITY_HALL = {
  opened: 'City Hall opened.',
  failed: 'Unable to open City Hall.',
  copied: 'City Hall path copied.',
}
const OPEN_CONTENT = {
  opened: 'Content To Deploy folder opened.',
  failed: 'Unable to open folder.',
  copied: 'Content To Deploy path copied.',
}

/** Finds and opens City Hall, and copies the user's creations to the folder that it deploys. */
export function CityHallCard({ creationsRoot }: { creationsRoot: string }) {
  const [folders, updateFolders] = useStoredFolders(cityHallConfig)
  const { cityHallRoot, contentToDeploy } = folders
  // The callback reports by toast and returns the presence, which becomes `found`. A missing
  // program is therefore a result like any other, with `present` false and a reason to show.
  const { found, checking, check, forget } = useToolCheck(cityHallRoot, async root => {
    const presence = await checkCityHallFolder(root, launcherPathExists)
    if (presence.present) toast.success('City Hall detected.')
    else toast.warning(presence.reason)
    // Reads the store again instead of using `contentToDeploy` from the render, since the user may
    // have entered a folder while the check was awaited. With root 'C:\CH', the subfolder in place
    // and nothing stored, the field becomes 'C:\CH\Content To Deploy'; a folder that is already
    // stored is left alone.
    if (presence.present && presence.contentFolderFound && !cityHallConfig.load().contentToDeploy) {
      // Goes to the store directly and not through `change`, which would call `forget` in the
      // middle of the check that is about to give its result.
      updateFolders({ contentToDeploy: contentToDeployPath(root) })
    }
    return presence
  })
  // Both fields report here. A result belongs to the folders it was made with, so an edit of
  // either one drops it, and the pill goes back to its unconfigured state until the next check.
  const change = (changes: Partial<typeof folders>) => {
    updateFolders(changes)
    forget()
  }

  // The content button works with either folder: a stored deploy folder comes first, else the
  // subfolder of City Hall is opened. Both folders are passed as roots for it, because the deploy
  // folder may lie outside City Hall.
  return (
    <ToolPanel
      title="City Hall"
      description="Discover City Hall and stage Custom Creations into its Content To Deploy folder."
      found={found?.present ? 'Detected' : null}
    >
      <WhatThisDoes title="What City Hall does">
        City Hall is an external City of Heroes deployment tool. Tessmark can discover it, open it, and safely copy your
        Custom Creations into its Content To Deploy folder.
      </WhatThisDoes>
      <div className="form-grid">
        <div className="grid gap-3">
          <FolderField
            label="City Hall Folder"
            description="The folder containing City Hall.exe."
            placeholder="C:\...\City Hall"
            value={cityHallRoot}
            onChange={folder => change({ cityHallRoot: folder })}
          />
          <div className="tm-row">
            <WorkButton icon={Search} working={checking} disabled={!cityHallRoot} onClick={check}>
              Detect City Hall
            </WorkButton>
            <Button
              disabled={!cityHallRoot}
              onClick={() => void openPath(cityHallExecutablePath(cityHallRoot), [cityHallRoot], OPEN_CITY_HALL)}
            >
              <Landmark aria-hidden />
              Open City Hall
            </Button>
          </div>
        </div>
        <div className="grid gap-3">
          <FolderField
            label="Content To Deploy Folder"
            description="Where City Hall looks for content to deploy. Usually a subfolder of City Hall."
            placeholder={contentToDeployPath(cityHallRoot) || 'C:\\...\\City Hall\\Content To Deploy'}
            value={contentToDeploy}
            onChange={folder => change({ contentToDeploy: folder })}
          />
          <div className="tm-row">
            <Button
              disabled={!cityHallRoot && !contentToDeploy}
              onClick={() =>
                void openPath(
                  contentToDeploy || contentToDeployPath(cityHallRoot),
                  filled([cityHallRoot, contentToDeploy]),
                  OPEN_CONTENT,
                )
              }
            >
              <FolderOpen aria-hidden />
              Open Content To Deploy Folder
            </Button>
          </div>
        </div>
      </div>
      {found && !found.present && <MissingProgram reason={found.reason} path={cityHallExecutablePath(cityHallRoot)} />}
      <CityHallStaging creationsRoot={creationsRoot} contentToDeploy={contentToDeploy} />
    </ToolPanel>
  )
}
