/*
 * Offers the ways into the studio: creating a profile, opening one from the folder picker or the
 * recent list, or browsing the canonical data. Both ways of opening read the folder with
 * openProfile and pass the result to onOpenProfile. The create form shares this panel's useWork
 * object, so work started there locks the open buttons here too. Without the desktop bridge,
 * opening is locked while browsing stays available.
 */
import { BookOpen, FolderOpen } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { useWork } from '../useWork.ts'
import { CreateProfileForm } from './CreateProfileForm.tsx'
import { chooseProfileFolder, type OpenedProfile, openProfile } from './profileFolders.ts'
import { hasServerContentBridge } from './profileStorage.ts'
import { getLastProfileFolder, getRecentProfiles } from './recentProfiles.ts'
import { RecentProfiles } from './RecentProfiles.tsx'

interface ProfileStartPanelProps {
  /**
   * Gets the folder path, the profile and its change records together, as openProfile has read
   * them.
   */
  onOpenProfile: (opened: OpenedProfile) => void
  onBrowseCanonical: () => void
}

const NOT_OPENED = 'Could not open that profile folder.'

/** Lets the user create a profile or open one. */
export function ProfileStartPanel({ onOpenProfile, onBrowseCanonical }: ProfileStartPanelProps) {
  // The function itself is passed as the initializer, so renders after the first don't read the
  // store again. The state is a snapshot: it changes when an entry is forgotten, not when
  // openProfile moves a folder to the front of the stored list.
  const [recent, setRecent] = useState(getRecentProfiles)
  const work = useWork()
  const { running, run } = work
  const hasBridge = hasServerContentBridge()
  // running is undefined when idle, and otherwise a key such as 'open' or a folder path. Whatever
  // the key is, it locks the open buttons, so two profiles can't be opened at once from here.
  const isLocked = !hasBridge || running !== undefined

  const openChosen = () =>
    run('open', NOT_OPENED, async () => {
      // The picker is given the folder of the most recently used profile as its starting point.
      const folderPath = await chooseProfileFolder(getLastProfileFolder())
      // Cancelling the picker gives undefined, which ends the work without an error. openProfile
      // has to finish first, so a folder without a valid profile.json never reaches onOpenProfile.
      if (folderPath) onOpenProfile(await openProfile(folderPath))
    })
  // The folder path doubles as the key of the work, which lets the list find the row to mark.
  // While /a is being opened, running is '/a', so the row of /a shows progress and the other rows
  // are just locked.
  const openRecent = (folderPath: string) =>
    run(folderPath, NOT_OPENED, async () => onOpenProfile(await openProfile(folderPath)))

  return (
    <div className="grid gap-4">
      <Panel variant="raised" padding="sm">
        <h2 className="text-lg font-semibold">Edit the game's existing content — per server</h2>
        <p className="mt-1 max-w-4xl text-muted">
          Server Content Studio works on the game's <strong>canonical</strong> powers and powersets. Your edits live in
          a named <strong>profile</strong> stored in a folder you choose (one profile per server works well). Every
          override is tracked field-by-field for patch notes and exports as bin-ready fragments that replace only what
          you changed.
        </p>
      </Panel>
      {!hasBridge && (
        <Notice tone="warning" title="Profiles need the Tessmark desktop app">
          This preview has no disk bridge, so creating and opening profile folders is disabled. You can still browse the
          canonical game data read-only.
        </Notice>
      )}
      <div className="grid items-start gap-4 min-[800px]:grid-cols-2">
        <CreateProfileForm hasBridge={hasBridge} work={work} onOpenProfile={onOpenProfile} />
        <div className="grid gap-4">
          <Panel className="grid gap-3">
            <div>
              <h2 className="text-lg font-semibold">Open a profile</h2>
              <p className="text-muted">Pick a folder that already contains a Studio profile.</p>
            </div>
            <div className="tm-row">
              <WorkButton icon={FolderOpen} working={running === 'open'} disabled={isLocked} onClick={openChosen}>
                Choose profile folder
              </WorkButton>
              <Button variant="quiet" onClick={onBrowseCanonical}>
                <BookOpen aria-hidden />
                Browse canonical content (read-only)
              </Button>
            </div>
          </Panel>
          {recent.length > 0 && (
            <RecentProfiles
              entries={recent}
              isLocked={isLocked}
              opening={running}
              onOpen={openRecent}
              onForgotten={() => setRecent(getRecentProfiles())}
            />
          )}
          {recent.length === 0 && hasBridge && (
            <Panel variant="subtle" padding="sm" className="text-sm text-muted">
              <StatusPill className="mr-2">tip</StatusPill>
              Keep each profile in its own folder, next to (not inside) your server files — e.g.{' '}
              <code>Custom Creations/MyServer-TankerBuffs</code>.
            </Panel>
          )}
        </div>
      </div>
    </div>
  )
}
