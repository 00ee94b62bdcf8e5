/*
 * Lists the recently used profile folders, with buttons to open an entry or take it off the list.
 * The entries and the state of running work come from the parent. Opening is left to the parent
 * too, while removal changes the stored list right here and then asks the parent to read it again.
 */
import { FolderOpen, X } from 'lucide-react'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { formatTimestamp } from '../changes/changeWords.ts'
import { forgetRecentProfile, type RecentProfileEntry } from './recentProfiles.ts'

interface RecentProfilesProps {
  entries: readonly RecentProfileEntry[]
  /**
   * Disables the open buttons but not the remove buttons, which change just the stored list.
   */
  isLocked: boolean
  /** The folder that is being opened. */
  opening: string | undefined
  onOpen: (folderPath: string) => void
  onForgotten: () => void
}

/**
 * Rows are keyed by folderPath, which relies on the list holding a folder once. opening can also
 * be a key that is no path, such as 'open' from the folder picker, and then no row shows progress.
 */
export const RecentProfiles = ({ entries, isLocked, opening, onOpen, onForgotten }: RecentProfilesProps) => (
  <Panel className="grid gap-3">
    <h2 className="text-lg font-semibold">Last used</h2>
    <ul className="grid gap-3">
      {entries.map(({ folderPath, name, lastUsedAt }) => (
        <li key={folderPath} className="flex items-center gap-2">
          <div className="min-w-0 flex-1">
            <p className="truncate font-medium">{name || '(unnamed profile)'}</p>
            <p className="truncate font-mono text-xs text-muted" title={folderPath}>
              {folderPath}
            </p>
            <p className="text-xs text-muted">last used {formatTimestamp(lastUsedAt)}</p>
          </div>
          <WorkButton
            size="small"
            icon={FolderOpen}
            working={opening === folderPath}
            disabled={isLocked}
            aria-label={`Open ${name || folderPath}`}
            onClick={() => onOpen(folderPath)}
          >
            Open
          </WorkButton>
          <IconButton
            label="Remove from this list (the folder on disk is untouched)"
            size="small"
            onClick={() => {
              // This must come before onForgotten, because the parent responds by reading the
              // stored list; the other way round, the row would stay visible.
              forgetRecentProfile(folderPath)
              onForgotten()
            }}
          >
            <X aria-hidden />
          </IconButton>
        </li>
      ))}
    </ul>
  </Panel>
)
