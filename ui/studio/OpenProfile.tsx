/*
 * Shows one opened profile as three tabs that share a storage adapter and a list of changes. After
 * a write, `refresh` reads the list again, and the new list reaches the summary and the tabs
 * together. The browser's place is held here, above the tabs, so that the change log can send the
 * user to a record. State is copied from `opened` on mounting and does not follow a later value,
 * so another profile needs a new mount.
 */
import { FileOutput, ScrollText, SquarePen } from 'lucide-react'
import { useRef, useState } from 'react'
import { leaveEditor } from '#ui/kit/dialogs/leaveEditor.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { ChangeLogPanel } from './changes/ChangeLogPanel.tsx'
import { ChangesSummary } from './changes/ChangesSummary.tsx'
import { listChanges } from './changes/changeStore.ts'
import { type BrowserPlace, CanonicalBrowser } from './editor/CanonicalBrowser.tsx'
import { ExportPanel } from './export/ExportPanel.tsx'
import { ProfileDetailsPanel } from './profiles/ProfileDetailsPanel.tsx'
import type { OpenedProfile } from './profiles/profileFolders.ts'
import { createProfileStorageAdapter } from './profiles/profileStorage.ts'

/**
 * The changes of a profile, which `refresh` reads again after each write. If two reads overlap, the one that started
 * last counts.
 */
function useChanges(opened: OpenedProfile) {
  // The initializer keeps one adapter for as long as the component is mounted, instead of making
  // one at each render.
  const [storage] = useState(() => createProfileStorageAdapter(opened.folderPath))
  const [changes, setChanges] = useState(opened.changes)
  const latestRead = useRef(0)
  const refresh = async () => {
    // If reads 1 and 2 overlap and 2 ends first, its list is shown. When 1 ends, its number no
    // longer matches the counter, so its older list is dropped.
    const number = ++latestRead.current
    // If reading fails, the list stays as it is. The write itself has been reported already.
    const read = await listChanges(storage).catch(() => undefined)
    // An older read is dropped even when the latest one has failed.
    if (read && number === latestRead.current) setChanges(read)
  }
  return { storage, changes, refresh: () => void refresh() }
}

const TAB = 'inline-flex items-center gap-2 [&>svg]:size-4'
/**
 * Keeps inactive panels mounted, and their state with them. The class is then needed to hide them.
 */
const PANEL = { forceMount: true, className: 'data-[state=inactive]:hidden' } as const

/** The open profile of one server. Its tabs keep their state when the user switches between them. */
export function OpenProfile({ opened, onClose }: { opened: OpenedProfile; onClose: () => void }) {
  const { storage, changes, refresh } = useChanges(opened)
  // Held apart from `opened`, so an update from the details panel also changes the name given to
  // the change log and export.
  const [profile, setProfile] = useState(opened.profile)
  const [tab, setTab] = useState('browse')
  const [place, setPlace] = useState<BrowserPlace>({})
  const shared = { storage, changes, profileName: profile.name, onRefresh: refresh }

  return (
    <div className="grid gap-4">
      <ProfileDetailsPanel
        folderPath={opened.folderPath}
        profile={profile}
        onProfileUpdated={setProfile}
        onClose={() => leaveEditor(onClose)}
        onDeleted={onClose}
      />
      <ChangesSummary changes={changes} />
      <Tabs value={tab} onValueChange={setTab}>
        <TabsList>
          <TabsTrigger value="browse" className={TAB}>
            <SquarePen aria-hidden />
            Browse & Edit
          </TabsTrigger>
          <TabsTrigger value="changelog" className={TAB}>
            <ScrollText aria-hidden />
            Change Log
            {changes.length > 0 && <StatusPill variant="active">{changes.length}</StatusPill>}
          </TabsTrigger>
          <TabsTrigger value="export" className={TAB}>
            <FileOutput aria-hidden />
            Export
          </TabsTrigger>
        </TabsList>
        <TabsContent value="browse" {...PANEL}>
          <CanonicalBrowser
            place={place}
            onGo={setPlace}
            storage={storage}
            changes={changes}
            onRecordsChanged={refresh}
          />
        </TabsContent>
        <TabsContent value="changelog" {...PANEL}>
          <ChangeLogPanel
            {...shared}
            onEditRecord={({ entityType, canonicalRef }) => {
              const open = () => {
                setPlace({ entityType, canonicalRef })
                setTab('browse')
              }
              // If the browser is already at this record, its place keeps the same values and only
              // the tab changes, so leaveEditor is not needed. Any other record goes through it,
              // as closing the profile does.
              const isOpen = place.entityType === entityType && place.canonicalRef === canonicalRef
              if (isOpen) open()
              else leaveEditor(open)
            }}
          />
        </TabsContent>
        <TabsContent value="export" {...PANEL}>
          <ExportPanel {...shared} />
        </TabsContent>
      </Tabs>
      <p className="text-sm text-muted">
        Phase 1 covers canonical powers and powersets. Archetypes, temporary powers, and enhancements are on the
        roadmap.
      </p>
    </div>
  )
}
