/*
 * Joins the parts of the asset browser: the source and filter bars, the tree, the preview and the
 * metadata. `useAssetIndex` supplies the entries and `useSelectedAsset` the chosen one, and the
 * panes get both as props. Entries pass through two steps: type, kind and archive decide what the
 * tree holds, then the search text picks matches from that. A new index clears the selection. With
 * `selection` set, the same browser serves as a picker and hands a reference back to the editor.
 */
import { useDeferredValue, useMemo, useState } from 'react'
import { toast } from 'sonner'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import type { AssetReference } from '#ui/records/assetReference.ts'
import { isAssetViewerAvailable } from '../disk/assetViewerBridge.ts'
import { ArchivePreview, isArchive } from '../previews/ArchivePreview.tsx'
import { AssetPreviewPanel } from '../previews/AssetPreviewPanel.tsx'
import { SWITCHED_OFF } from '../previews/ModelPreview.tsx'
import { AssetTree } from '../tree/AssetTree.tsx'
import { buildAssetTree } from '../tree/buildAssetTree.ts'
import { type AssetSelectionConfig, allowedTypesOf } from './allowedAssetTypes.ts'
import { type AssetFilters, NO_FILTERS, filterEntries, searchEntries } from './assetFilters.ts'
import { AssetMetadataPanel } from './AssetMetadataPanel.tsx'
import { FilterBar } from './FilterBar.tsx'
import { IndexStatus } from './IndexStatus.tsx'
import { PreviewBar } from './PreviewBar.tsx'
import { SelectionBar } from './SelectionBar.tsx'
import { SourceBar } from './SourceBar.tsx'
import { useAssetIndex } from './useAssetIndex.ts'
import { sourceOfReference, useReferenceFocus } from './useReferenceFocus.ts'
import { useSelectedAsset } from './useSelectedAsset.ts'
import './browser.css'

/**
 * Without `selection` the browser is for looking around only: there is no selection bar, and the
 * status line may link to the settings.
 */
interface AssetBrowserProps {
  /** Given when an editor asks the user to pick an asset. */
  selection?: {
    /**
     * Decides which asset types can be confirmed. It doesn't narrow the list of entries.
     */
    config?: AssetSelectionConfig | null
    /** The asset that is selected at first. */
    reference: AssetReference | null
    onConfirm: (reference: AssetReference) => void
    onCancel: () => void
  }
}

/** Shows what the game's folders and archives hold. */
export const AssetBrowser = (props: AssetBrowserProps) =>
  isAssetViewerAvailable() ? (
    <Browser {...props} />
  ) : (
    <EmptyState
      title="The Asset Viewer is available in the desktop app only"
      description="This module needs desktop file access. Start Tessmark as the desktop app to browse PIGG and GEO files."
    />
  )

/**
 * Passed to the tree only if the index was truncated, since only then can a file be missing from
 * the list and still be in its archive.
 */
const CUT_INDEX =
  'The index is cut at 25,000 files, so it may still be there: open its archive by itself to see more of it.'

/**
 * Stands in for the tree while there are no entries, either during reading or before anything was
 * indexed.
 */
const NothingIndexed = ({ progress }: Pick<ReturnType<typeof useAssetIndex>, 'progress'>) =>
  progress ? (
    <div className="p-3">
      <LoadingState label="Reading archives" {...progress} />
    </div>
  ) : (
    <EmptyState
      className="m-3"
      title="Nothing indexed yet"
      description="Index a source, or open an archive or a folder, to see what it holds."
    />
  )

/**
 * Kept apart from `AssetBrowser` so that its hooks run only where the desktop bridge is available.
 */
function Browser({ selection }: AssetBrowserProps) {
  const reference = selection?.reference ?? null
  const selected = useSelectedAsset()
  const [filters, setFilters] = useState(NO_FILTERS)
  const [switches, setSwitches] = useState(SWITCHED_OFF)
  // Merges into the current filters, not those of the last render, so several patches in a row
  // don't undo each other.
  const changeFilters = (patch: Partial<AssetFilters>) => setFilters(current => ({ ...current, ...patch }))

  const index = useAssetIndex({
    firstSource: enabled => sourceOfReference(reference, enabled),
    // The old selection belongs to the list that was replaced, and the chosen archive may not
    // occur in the new one. The type and the search text stay as they were.
    onLoaded(status) {
      selected.clear(status)
      changeFilters({ kind: 'all', archive: 'all' })
    },
    onFailed(status) {
      selected.showStatus(status)
      // The preview of a selected asset hides the status text, so the failure is also shown as a toast.
      if (selected.entry) toast.error(status)
    },
  })
  // Gets the filters as they are now, not the deferred ones, and may change both filters and
  // selection to bring the reference into view. The returned text is shown in the selection bar.
  const notice = useReferenceFocus({
    reference,
    enabled: index.enabled,
    entries: index.entries,
    archives: index.piggMetadata,
    filters,
    onFilter: changeFilters,
    selectedEntry: selected.entry,
    onSelect: selected.select,
    loadNonce: index.loadNonce,
  })

  // The filters themselves react at once; filtering a long list may take a moment longer.
  const shown = useDeferredValue(filters)
  // Taken apart so that the memo below depends on the three values. `shown` is a new object after
  // each change, also when only the search text differs.
  const { type, kind, archive } = shown
  // The text is left out on purpose: typing in the search box then neither filters again nor
  // rebuilds the tree, which depends on this list.
  const entries = useMemo(
    () => filterEntries(index.entries, { type, kind, archive }),
    [index.entries, type, kind, archive],
  )
  const tree = useMemo(() => buildAssetTree(entries), [entries])
  // Searches only what the filters let through. The heading shows a number of matches only if
  // there is a list of them, while its first number still counts all filtered entries.
  const matches = useMemo(() => searchEntries(entries, shown.text), [entries, shown.text])
  // Set only if the selected asset is itself an archive. The preview then offers to open it, which
  // replaces the index by the contents of that file.
  const openable = selected.entry && isArchive(selected.entry) ? selected.entry : undefined

  return (
    <div className="tm-assets">
      {selection && (
        <SelectionBar
          entry={selected.entry}
          notice={notice}
          allowedTypes={allowedTypesOf(selection.config)}
          onConfirm={selection.onConfirm}
          onCancel={selection.onCancel}
        />
      )}
      <SourceBar index={index} />
      <IndexStatus index={index} mayLeave={!selection} />
      <FilterBar filters={filters} archives={index.piggMetadata} onChange={changeFilters} />
      <div className="tm-assets-panes">
        <section aria-label="Asset Tree">
          <h2>
            Asset Tree ({entries.length.toLocaleString()})
            {matches && ` ${matches.length.toLocaleString()} search match${matches.length === 1 ? '' : 'es'}`}
          </h2>
          {index.entries.length > 0 ? (
            <AssetTree
              treeNodes={tree}
              flatEntries={matches}
              loadNonce={index.loadNonce}
              selectedEntry={selected.entry}
              onSelectEntry={selected.select}
              emptyNote={index.truncated ? CUT_INDEX : undefined}
            />
          ) : (
            <NothingIndexed progress={index.progress} />
          )}
        </section>
        <section aria-label="Preview">
          <PreviewBar
            entry={selected.entry}
            workspaces={index.workspaces}
            workspace={index.workspace}
            onChooseWorkspace={index.chooseWorkspace}
            onRefresh={selected.select}
          />
          {openable ? (
            <ArchivePreview name={openable.name} onOpen={() => void index.openArchive(openable.sourcePath)} />
          ) : (
            <AssetPreviewPanel
              selectedEntry={selected.entry}
              previewData={selected.model}
              previewStatus={selected.status}
              onFailed={selected.showStatus}
              switches={switches}
              onSwitch={setSwitches}
            />
          )}
        </section>
        <section aria-label="Metadata">
          <AssetMetadataPanel
            selectedEntry={selected.entry}
            previewStatus={selected.status}
            geoStats={selected.model?.stats}
            sourceStatus={index.sourceStatus}
          />
        </section>
      </div>
    </div>
  )
}
