/*
 * Lists search matches in a RowWindow, at first no more than one page of them. While some are
 * hidden, one extra row at the end offers more, and a click on it raises the size kept in the
 * state. The scroll effect brings the selected match into view.
 */
import { Search } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { isSameEntry } from '../entries/entryKey.ts'
import { AssetTreeEntryRow } from './AssetTreeEntryRow.tsx'
import { MoreRow } from './MoreRow.tsx'
import { RowWindow, type RowWindowHandle } from './RowWindow.tsx'

const ASSET_SEARCH_PAGE_SIZE = 300
const ASSET_SEARCH_PAGE_STEP = 500

interface AssetSearchListProps {
  entries: readonly AssetEntry[]
  selectedEntry: AssetEntry | undefined
  onSelectEntry: (entry: AssetEntry) => void
  emptyNote?: string
}

/** Shows the matches of a search in one list. */
export function AssetSearchList({ entries, selectedEntry, onSelectEntry, emptyNote }: AssetSearchListProps) {
  const [page, setPage] = useState({ entries, size: ASSET_SEARCH_PAGE_SIZE })
  // The size belongs to one array of entries. A new search brings another array, so it starts at
  // 300 again without an effect that resets it. With 1000 matches, the clicks lead from 300 to 800
  // and then to all 1000.
  const size = page.entries === entries ? page.size : ASSET_SEARCH_PAGE_SIZE
  const shown = entries.slice(0, size)
  const hidden = entries.length - shown.length

  const list = useRef<RowWindowHandle>(null)
  useEffect(() => {
    const row = entries.findIndex(entry => entry.relativePath === selectedEntry?.relativePath)
    // A match beyond the first page may have no row yet, so the list stays where it is.
    if (row >= 0 && row < ASSET_SEARCH_PAGE_SIZE) list.current?.showRow(row)
  }, [entries, selectedEntry])

  if (entries.length === 0) return <p className="tm-list-note">No assets match the current search. {emptyNote}</p>
  return (
    <>
      <p className="tm-list-note">
        <Search aria-hidden />
        {entries.length.toLocaleString()} {entries.length === 1 ? 'match' : 'matches'}
      </p>
      <RowWindow ref={list} label="Matches" count={shown.length + (hidden > 0 ? 1 : 0)}>
        {(row, tabIndex) => {
          // The extra row has no entry, which is how it is recognised.
          const entry = shown[row]
          return entry ? (
            <AssetTreeEntryRow
              entry={entry}
              showPath
              isSelected={isSameEntry(selectedEntry, entry)}
              tabIndex={tabIndex}
              onSelect={onSelectEntry}
            />
          ) : (
            <MoreRow tabIndex={tabIndex} onClick={() => setPage({ entries, size: size + ASSET_SEARCH_PAGE_STEP })}>
              Show more ({hidden.toLocaleString()} more matches)…
            </MoreRow>
          )
        }}
      </RowWindow>
    </>
  )
}
