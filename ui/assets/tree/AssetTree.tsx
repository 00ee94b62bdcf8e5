/*
 * Shows the assets as a tree of folders, or as a flat list while a search has matches to show. The
 * open folders and the page sizes live in one TreeState, which treeRows flattens into the rows
 * that RowWindow draws. A new load or a new selection opens folders during rendering, and an
 * effect then scrolls to the selected row. Clicks on folders and on the rows for more replace the
 * state through the helpers of treeRows.ts.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { isSameEntry } from '../entries/entryKey.ts'
import { AssetSearchList } from './AssetSearchList.tsx'
import { AssetTreeDirectoryNode } from './AssetTreeDirectoryNode.tsx'
import { AssetTreeEntryRow } from './AssetTreeEntryRow.tsx'
import type { AssetTreeNode } from './buildAssetTree.ts'
import { MoreRow } from './MoreRow.tsx'
import { RowWindow, type RowWindowHandle } from './RowWindow.tsx'
import { type TreeState, expandFolders, foldersAbove, showMore, toggleFolder, treeRows } from './treeRows.ts'
import './tree.css'

interface AssetTreeProps {
  treeNodes: readonly AssetTreeNode[]
  /** The matches of a search, which are shown instead of the tree. */
  flatEntries: readonly AssetEntry[] | undefined
  /** Rises with every load, after which the top folders are opened. */
  loadNonce: number
  selectedEntry: AssetEntry | undefined
  onSelectEntry: (entry: AssetEntry) => void
  /** Added to the message that is shown when there are no assets. */
  emptyNote?: string
}

const CLOSED: TreeState = { expanded: new Set(), shown: new Map() }

export function AssetTree({
  treeNodes,
  flatEntries,
  loadNonce,
  selectedEntry,
  onSelectEntry,
  emptyNote,
}: AssetTreeProps) {
  const [state, setState] = useState(CLOSED)
  const [openedFor, setOpenedFor] = useState<{ load?: number; path?: string }>({})
  const list = useRef<RowWindowHandle>(null)
  const path = selectedEntry?.relativePath

  // If something is loaded during a search, the top folders are opened when the tree is shown again.
  const load = flatEntries ? openedFor.load : loadNonce
  // Setting state during rendering makes React render again before anything is shown, so the
  // folders don't appear closed first. setOpenedFor must store exactly the compared values, or
  // this would repeat without end.
  if (openedFor.load !== load || openedFor.path !== path) {
    // The top folders are opened once for each load, so one that the user closes stays closed when
    // the selection changes.
    const topFolders = openedFor.load === load ? [] : treeNodes.filter(node => node.isDirectory)
    // This also runs during a search, so the folders above a match selected there are already open
    // when the tree returns.
    const above = path === undefined || openedFor.path === path ? [] : foldersAbove(path)
    setOpenedFor({ load, path })
    setState(expandFolders(state, [...topFolders.map(node => node.path), ...above]))
  }

  const rows = flatEntries ? [] : treeRows(treeNodes, state)
  // An effect event reads the newest rows and path without being a dependency. Otherwise, opening
  // or closing any folder would scroll back to the selected row.
  const showSelected = useEffectEvent(() => {
    const row = rows.findIndex(shown => shown.kind === 'node' && shown.node.entry?.relativePath === path)
    if (path !== undefined && row >= 0) list.current?.showRow(row)
  })
  const isTree = flatEntries === undefined
  // The list is not mounted during a search, so the return to the tree must scroll as well.
  useEffect(() => showSelected(), [selectedEntry, treeNodes, isTree])

  if (flatEntries) {
    return (
      <AssetSearchList
        entries={flatEntries}
        selectedEntry={selectedEntry}
        onSelectEntry={onSelectEntry}
        emptyNote={emptyNote}
      />
    )
  }
  if (treeNodes.length === 0) return <p className="tm-list-note">No assets match the current filter. {emptyNote}</p>
  return (
    <RowWindow ref={list} label="Assets" count={rows.length}>
      {(place, tabIndex) => {
        const row = rows[place]
        if (!row) return null
        if (row.kind === 'more') {
          return (
            <MoreRow depth={row.depth} tabIndex={tabIndex} onClick={() => setState(showMore(state, row.folder))}>
              Show more ({row.hidden.toLocaleString()} hidden)…
            </MoreRow>
          )
        }
        const { node, depth } = row
        // If a path was first a folder and then also a file, its node has an entry but is still
        // drawn as a folder.
        return node.isDirectory || !node.entry ? (
          <AssetTreeDirectoryNode
            node={node}
            depth={depth}
            isExpanded={state.expanded.has(node.path)}
            tabIndex={tabIndex}
            onToggle={folder => setState(toggleFolder(state, folder))}
          />
        ) : (
          <AssetTreeEntryRow
            entry={node.entry}
            depth={depth}
            isSelected={isSameEntry(selectedEntry, node.entry)}
            tabIndex={tabIndex}
            onSelect={onSelectEntry}
          />
        )
      }}
    </RowWindow>
  )
}
