/*
 * Asks for a root folder, has the host search it and passes the first match to the panel, which
 * puts it into the profile.
 */
import { FolderSearch } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import type { ProviderScanResult } from '#bridge/launcherChannels.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { ProfileEditing } from './useDeploymentProfile.ts'

/**
 * Brings the two result lists to one form, plain folder paths, so that scan can treat both kinds
 * alike.
 */
const KINDS = {
  bin: { name: 'bin', foldersOf: (found: ProviderScanResult) => found.directBinFolders },
  cityHall: {
    name: 'City Hall',
    // City Hall matches are objects, unlike the bin matches, so the path is taken out of each.
    foldersOf: (found: ProviderScanResult) => found.cityHallFolders.map(({ folder }) => folder),
  },
}

interface ProviderScanButtonProps {
  editing: ProfileEditing
  kind: keyof typeof KINDS
  onFound: (folder: string) => void
}

/** Looks for a provider's folder below a folder that the user picks. The next press scans the same folder again. */
export function ProviderScanButton({ editing, kind, onFound }: ProviderScanButtonProps) {
  const [root, setRoot] = useState<string | null>(null)
  const { name, foldersOf } = KINDS[kind]

  async function scan() {
    // A cancelled dialog leaves root null, and the next press asks again.
    const picked = root ?? (await editing.browseFor(''))
    if (!picked) return
    setRoot(picked)
    const answer = await editing.scanForProviders(picked)
    if (!answer.ok) {
      toast.error(answer.error || 'Scan failed.')
      return
    }
    const folders = foldersOf(answer)
    // An empty list leaves the field untouched. With two matches, the first is used and the toast
    // says 2.
    if (folders[0] === undefined) {
      toast(`No ${name} folders found under that root.`)
      return
    }
    onFound(folders[0])
    toast.success(`Found ${folders.length} ${name} folder(s). Using the first.`)
  }

  return (
    <WorkButton icon={FolderSearch} working={editing.busy === 'scan'} onClick={() => void scan()}>
      Scan a Folder
    </WorkButton>
  )
}
