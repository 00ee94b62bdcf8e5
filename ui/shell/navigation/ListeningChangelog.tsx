import { lazy, Suspense, useState } from 'react'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'
import { OPEN_CHANGELOG_EVENT } from '#ui/pages/changelog/openChangelog.ts'

const ChangelogDialog = lazy(async () => ({
  default: (await import('#ui/pages/changelog/ChangelogDialog.tsx')).ChangelogDialog,
}))

/** Shows the changelog when any page asks for it. */
export function ListeningChangelog() {
  const [isOpen, setOpen] = useState<boolean>()
  useAnnouncement(OPEN_CHANGELOG_EVENT, () => setOpen(true))
  // The code is loaded when the changelog is first opened.
  return isOpen === undefined ? null : (
    <Suspense>
      <ChangelogDialog open={isOpen} onOpenChange={setOpen} />
    </Suspense>
  )
}
