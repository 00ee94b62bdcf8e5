/*
 * Shows the name, data version, description and folder of the open profile, and hosts the dialogs
 * that edit or delete it. A single state value says which dialog is open, so the two can't be open
 * together. The panel keeps no copy of the profile: a saved edit or a finished deletion is
 * reported to the parent, which has to supply the new props or take the panel away.
 */
import { DoorOpen, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { useWork } from '../useWork.ts'
import { ProfileDetailsDialog } from './ProfileDetailsDialog.tsx'
import type { ServerContentProfile } from './profileDocument.ts'
import { removeProfile } from './profileFolders.ts'

interface ProfileDetailsPanelProps {
  folderPath: string
  profile: ServerContentProfile
  onProfileUpdated: (profile: ServerContentProfile) => void
  /**
   * Closes the profile itself. The dialogs are dismissed with the local close function instead.
   */
  onClose: () => void
  onDeleted: () => void
}

/** Shows which profile is open, with buttons to edit, close and delete it. */
export function ProfileDetailsPanel(props: ProfileDetailsPanelProps) {
  const { folderPath, profile, onProfileUpdated, onClose, onDeleted } = props
  // Undefined while neither dialog is open.
  const [dialog, setDialog] = useState<'details' | 'delete'>()
  const { running, run } = useWork()
  const close = () => setDialog(undefined)
  // The Delete button merely opens the confirmation; this runs when the user confirms. The key
  // 'delete' is what that button compares with running to show progress.
  const remove = () =>
    run('delete', 'Could not delete the profile.', async () => {
      // A refused deletion throws here, so the success message and onDeleted are reached only
      // after the host has deleted the files and the folder is off the recent list.
      const kept = await removeProfile(folderPath)
      toast.success('Profile deleted. The containing folder was left in place.')
      // kept is null when no export folder had to stay, and then this second message is skipped.
      if (kept) toast.info(`${kept} stays too, since Tessmark has not made it.`)
      onDeleted()
    })

  return (
    <Panel padding="sm" className="flex flex-wrap items-start gap-x-6 gap-y-3">
      <div className="min-w-0 flex-1 basis-80">
        <h2 className="tm-row text-lg font-semibold">
          {profile.name || '(unnamed profile)'}
          {profile.dataVersion && <StatusPill variant="info">{profile.dataVersion}</StatusPill>}
        </h2>
        {profile.description && <p className="text-muted">{profile.description}</p>}
        <p className="truncate font-mono text-xs text-muted" title={folderPath}>
          {folderPath}
        </p>
      </div>
      <div className="tm-row">
        <Button size="small" onClick={() => setDialog('details')}>
          <Pencil aria-hidden />
          Edit details
        </Button>
        <Button size="small" onClick={onClose}>
          <DoorOpen aria-hidden />
          Close profile
        </Button>
        <WorkButton
          size="small"
          variant="quiet"
          icon={Trash2}
          working={running === 'delete'}
          onClick={() => setDialog('delete')}
        >
          Delete
        </WorkButton>
      </div>
      {dialog === 'details' && (
        <ProfileDetailsDialog
          folderPath={folderPath}
          profile={profile}
          onClose={close}
          onSaved={saved => {
            // Closing unmounts the dialog and drops its typed text. The next time it opens it
            // starts from the profile prop, so the parent must have taken over the saved profile
            // by then.
            onProfileUpdated(saved)
            close()
          }}
        />
      )}
      <ConfirmDialog
        open={dialog === 'delete'}
        danger
        title={`Delete “${profile.name}”?`}
        description={
          <>
            This permanently deletes <code>profile.json</code>, all change records, and the last export inside{' '}
            {folderPath}. The containing folder itself is left in place. This cannot be undone.
          </>
        }
        confirmLabel="Delete profile"
        onConfirm={remove}
        onClose={close}
      />
    </Panel>
  )
}
