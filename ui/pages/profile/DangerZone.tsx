/*
 * Lets the user erase their content and some profile fields after a confirmation. The button only
 * opens the dialog, and confirming it runs the clearing. The dialog text is built from the same
 * content that is passed to the clearing.
 */
import { useState } from 'react'
import { toast } from 'sonner'
import { useAuth } from '#ui/data/session.tsx'
import { useMyContent } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { clearAllContent, describeCleared } from '../clearAllContent.ts'

/** The profile fields that are cleared. All others stay. */
const CLEARED_FIELDS = { display_name: '', bio: '', favorite_games: '', profile_image: null, banner_image: null }

export function DangerZone() {
  const content = useMyContent()
  const { updateCurrentUser } = useAuth()
  const [isAsking, setAsking] = useState(false)
  // The steps run in order. If clearing the content fails, the profile fields are left alone and
  // no success message appears.
  const clearAllData = reportFailure('Failed to clear data', async () => {
    await clearAllContent(content)
    // Spreads the cleared fields over the stored user, so fields such as email and role keep their
    // values.
    updateCurrentUser(stored => ({ ...stored, ...CLEARED_FIELDS }))
    toast.success('All data cleared successfully')
  })

  // If deleted is an empty string, the "delete … and" part drops out and the sentence goes
  // straight on to clearing the profile information.
  const { deleted, kept } = describeCleared(content)
  return (
    <Panel className="flex flex-wrap items-center justify-between gap-3">
      <h2 className="text-xl font-semibold text-danger">Danger Zone</h2>
      <Button variant="danger" onClick={() => setAsking(true)}>
        Clear All Data
      </Button>
      <ConfirmDialog
        open={isAsking}
        title="Clear All Data?"
        description={`This will permanently ${deleted && `delete ${deleted} and `}clear your profile information (display name, bio, favorite games, profile picture, banner). This action cannot be undone. ${kept} stay as they are.`}
        confirmLabel="Clear All Data"
        danger
        onConfirm={() => void clearAllData()}
        onClose={() => setAsking(false)}
      />
    </Panel>
  )
}
