import { useState } from 'react'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'
import { ChangelogDialog } from '#ui/pages/changelog/ChangelogDialog.tsx'
import { OPEN_CHANGELOG_EVENT } from '#ui/pages/changelog/openChangelog.ts'

/** The changelog, which any page may open. */
export function ListeningChangelog() {
  const [isOpen, setOpen] = useState(false)
  useAnnouncement(OPEN_CHANGELOG_EVENT, () => setOpen(true))
  return <ChangelogDialog open={isOpen} onOpenChange={setOpen} />
}
