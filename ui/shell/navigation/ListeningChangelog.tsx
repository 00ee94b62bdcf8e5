import { lazy, Suspense, useState } from 'react'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'
import { OPEN_CHANGELOG_EVENT } from '#ui/pages/changelog/openChangelog.ts'

const ChangelogDialog = lazy(async () => ({
  default: (await import('#ui/pages/changelog/ChangelogDialog.tsx')).ChangelogDialog,
}))

/** The changelog, which any page may open. */
export function ListeningChangelog() {
  const [isOpen, setOpen] = useState<boolean>()
  useAnnouncement(OPEN_CHANGELOG_EVENT, () => setOpen(true))
  // Loaded when it is first opened; from then on it stays, so that it can close in its own way.
  return isOpen === undefined ? null : (
    <Suspense>
      <ChangelogDialog open={isOpen} onOpenChange={setOpen} />
    </Suspense>
  )
}
