/*
 * Lets the user edit the name, description and data version of a stored profile. The typed text
 * lives in the dialog's own state until saving, when it is trimmed, merged into the stored file by
 * updateProfile and handed back through onSaved. Saving doesn't call onClose, so the parent has to
 * close the dialog in onSaved.
 */
import { useState } from 'react'
import { toast } from 'sonner'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { useWork } from '../useWork.ts'
import { NO_PROFILE_NAME, type ServerContentProfile, trimDetails } from './profileDocument.ts'
import { ProfileFields } from './ProfileFields.tsx'
import { updateProfile } from './profileFolders.ts'

interface ProfileDetailsDialogProps {
  folderPath: string
  profile: ServerContentProfile
  onSaved: (profile: ServerContentProfile) => void
  onClose: () => void
}

export function ProfileDetailsDialog({ folderPath, profile, onSaved, onClose }: ProfileDetailsDialogProps) {
  // trimDetails also picks out the editable fields, so createdAt and schemaVersion stay out of the
  // patch that is saved later.
  const [typed, setTyped] = useState(() => trimDetails(profile))
  const { running, run } = useWork()
  const save = () =>
    run('save', 'Could not save the profile details.', async () => {
      const details = trimDetails(typed)
      // updateProfile doesn't check the name, and a file without one is no longer accepted as a
      // profile, so a blank name must be stopped before the write.
      if (!details.name) throw new Error(NO_PROFILE_NAME)
      const saved = await updateProfile(folderPath, details)
      toast.success('Profile details saved.')
      onSaved(saved)
    })

  return (
    <FormDialog
      title="Profile details"
      submitLabel="Save details"
      canSubmit={!running}
      onSubmit={() => void save()}
      onClose={onClose}
    >
      <p className="text-muted">
        Stored in <code>profile.json</code> inside the profile folder.
      </p>
      <ProfileFields details={typed} onChange={setTyped} />
    </FormDialog>
  )
}
