/*
 * Collects the details of a new profile, lets the user choose a folder, creates the profile there
 * and hands it to the owner as opened. The folder is asked for only after the name check, and
 * `onOpenProfile` is called only once creation has succeeded.
 */
import { FolderPlus } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { Panel } from '#ui/kit/Panel.tsx'
import { submitting } from '#ui/kit/reportFailure.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { Work } from '../useWork.ts'
import { trimDetails } from './profileDocument.ts'
import { ProfileFields } from './ProfileFields.tsx'
import { chooseProfileFolder, createProfile, type OpenedProfile } from './profileFolders.ts'
import { getLastProfileFolder } from './recentProfiles.ts'

interface CreateProfileFormProps {
  hasBridge: boolean
  work: Work
  onOpenProfile: (opened: OpenedProfile) => void
}

export function CreateProfileForm({ hasBridge, work: { running, run }, onOpenProfile }: CreateProfileFormProps) {
  // Holds the raw input. `trimDetails` runs on submit and not on each keystroke, so the fields
  // keep what the user types.
  const [typed, setTyped] = useState({ name: '', description: '', dataVersion: '' })
  const create = async () => {
    const details = trimDetails(typed)
    // The form has `noValidate`, so the browser doesn't report a missing name. The check comes
    // before `run`, so no task starts and no folder dialog opens.
    if (!details.name) {
      toast.error('Give the profile a name first — one profile per server works well.')
      return
    }
    await run('create', 'Could not create the profile.', async () => {
      const folderPath = await chooseProfileFolder(getLastProfileFolder())
      // Without a chosen folder the task ends quietly: nothing is created, and no toast appears.
      if (!folderPath) return
      const profile = await createProfile(folderPath, details)
      toast.success(`Profile “${profile.name}” created.`)
      // A new profile has no changes yet, so the list starts empty without reading the folder.
      onOpenProfile({ folderPath, profile, changes: [] })
    })
  }

  // `work` belongs to the owner, so a task started elsewhere locks this button too, while only
  // 'create' shows it as working.
  return (
    <Panel>
      <form noValidate className="grid gap-4" onSubmit={submitting(create)}>
        <div>
          <h2 className="text-lg font-semibold">Create a profile</h2>
          <p className="text-muted">
            Pick an empty (or new) folder — the Studio writes <code>profile.json</code>, <code>changes/</code>, and{' '}
            <code>export/</code> into it.
          </p>
        </div>
        <ProfileFields isNew details={typed} disabled={!hasBridge} onChange={setTyped} />
        <WorkButton
          type="submit"
          variant="primary"
          icon={FolderPlus}
          working={running === 'create'}
          disabled={!hasBridge || running !== undefined}
          className="justify-self-start"
        >
          Choose folder & create profile
        </WorkButton>
      </form>
    </Panel>
  )
}
