/*
 * Lets the user point at City Icon, checks whether it is there, and opens the program or its
 * folder. The stored root feeds the field, the check and the buttons. The result of the check
 * feeds the rest: the pill, the note about City Hall, the list of output paths and the warning
 * about a missing program. Typing a new root stores it and drops that result, so the user has to
 * detect again.
 */
import { FolderOpen, Image, Search } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { FolderField } from '../folders/FolderField.tsx'
import { launcherPathExists } from '../folders/launcherApi.ts'
import { openPath } from '../folders/openPath.ts'
import { useStoredFolders } from '../folders/storedFolders.ts'
import { checkCityIconFolder, cityIconExecutablePath } from './cityIcon.ts'
import { MissingProgram } from './MissingProgram.tsx'
import { cityIconConfig } from './toolFolders.ts'
import { ToolPanel } from './ToolPanel.tsx'
import { useToolCheck } from './useToolCheck.ts'

const OPEN_CITY_ICON = {
  opened: 'City Icon opened.',
  failed: 'Unable to open City Icon.',
  copied: 'City Icon path copied.',
}
const OPEN_FOLDER = {
  opened: 'City Icon folder opened.',
  failed: 'Unable to open folder.',
  copied: 'City Icon folder path copied.',
}

/**
 * `cityHallRoot` goes into the check alone. The parent reads it when the cards are mounted, so a
 * folder typed into the City Hall card later does not reach this one until they are mounted again.
 */
export function CityIconCard({ cityHallRoot }: { cityHallRoot: string }) {
  const [{ root }, updateFolders] = useStoredFolders(cityIconConfig)
  const { found, checking, check, forget } = useToolCheck(root, async folder => {
    const presence = await checkCityIconFolder(folder, cityHallRoot, launcherPathExists)
    if (presence.present) toast.success('City Icon detected.')
    else toast.warning(presence.reason)
    // Returned in both cases, since a missing program is also a result: `found` is then set with
    // `present` false, and that is what brings up the warning.
    return presence
  })

  // The output paths are shown by their number and not by `present`, so they can be listed beside
  // the warning when the program itself is missing.
  return (
    <ToolPanel
      title="City Icon"
      description="Discover City Icon and verify icon output paths."
      found={found?.present ? 'Detected' : null}
    >
      <WhatThisDoes title="What City Icon does">
        City Icon is an external tool for City of Heroes icon creation. Tessmark can discover it, open it, and validate
        its output folders.
      </WhatThisDoes>
      <FolderField
        label="City Icon Folder"
        description="The folder containing City Icon.exe."
        placeholder="C:\...\City Icon"
        value={root}
        onChange={folder => {
          updateFolders({ root: folder })
          // The last result was made for the old root; kept, it would show 'Detected' beside a
          // folder that was not checked.
          forget()
        }}
      />
      <div className="tm-row">
        <WorkButton icon={Search} working={checking} disabled={!root} onClick={check}>
          Detect City Icon
        </WorkButton>
        <Button disabled={!root} onClick={() => void openPath(cityIconExecutablePath(root), [root], OPEN_CITY_ICON)}>
          <Image aria-hidden />
          Open City Icon
        </Button>
        <Button disabled={!root} onClick={() => void openPath(root, [root], OPEN_FOLDER)}>
          <FolderOpen aria-hidden />
          Open Folder
        </Button>
      </div>
      {found?.linkedToCityHall && (
        <Notice tone="info">City Icon appears to be in the same parent folder as City Hall.</Notice>
      )}
      {found && found.outputPaths.length > 0 && (
        <div>
          <h3 className="font-semibold">Detected Output Paths</h3>
          <ul className="font-mono text-sm break-words">
            {found.outputPaths.map(path => (
              <li key={path}>{path}</li>
            ))}
          </ul>
        </div>
      )}
      {found && !found.present && <MissingProgram reason={found.reason} path={cityIconExecutablePath(root)} />}
    </ToolPanel>
  )
}
