/*
 * Switches the page between three views by one state value: undefined shows the start panel,
 * 'canonical' the read-only browser, and an object the opened profile. Both other views lead back
 * to the start panel through the same `close`.
 */
import { useState } from 'react'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { type BrowserPlace, CanonicalBrowser } from './editor/CanonicalBrowser.tsx'
import { OpenProfile } from './OpenProfile.tsx'
import type { OpenedProfile } from './profiles/profileFolders.ts'
import { ProfileStartPanel } from './profiles/ProfileStartPanel.tsx'

/** The page for changing the game's own powers and powersets, for one server at a time. */
export function ServerContent() {
  const [shown, setShown] = useState<OpenedProfile | 'canonical'>()
  // Passing through undefined unmounts the open profile. OpenProfile relies on this, because it
  // copies its profile into state on mounting and would otherwise keep the old one.
  const close = () => setShown(undefined)
  return (
    <PageContainer size="wide">
      <BackLink to="/">Back to Home</BackLink>
      <PageHeader
        title="Server Content Studio"
        subtitle="Override the game's existing powers and powersets per server — tracked field-by-field, exported as bin-ready fragments."
      />
      {shown === undefined && (
        <ProfileStartPanel onOpenProfile={setShown} onBrowseCanonical={() => setShown('canonical')} />
      )}
      {shown === 'canonical' && <ReadOnlyBrowser onBack={close} />}
      {typeof shown === 'object' && <OpenProfile opened={shown} onClose={close} />}
    </PageContainer>
  )
}

/**
 * Gives the browser neither storage nor changes, so it is tied to no profile. The place is
 * forgotten when the user goes back.
 */
function ReadOnlyBrowser({ onBack }: { onBack: () => void }) {
  const [place, setPlace] = useState<BrowserPlace>({})
  return (
    <div className="grid gap-4">
      <div className="tm-row">
        <StatusPill variant="warning">read-only canonical browsing</StatusPill>
        <Button size="small" onClick={onBack}>
          Back to profiles
        </Button>
      </div>
      <CanonicalBrowser place={place} onGo={setPlace} />
    </div>
  )
}
