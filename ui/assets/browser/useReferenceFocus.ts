import { useEffect, useEffectEvent, useMemo } from 'react'
import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { isSameEntry } from '../entries/entryKey.ts'
import type { PiggIndexInfo } from '../index/indexPiggFiles.ts'
import { comparedText, placeOfReference, sourceIdOf } from '../references/comparedText.ts'
import { resolveAssetReference } from '../references/resolveAssetReference.ts'
import type { AssetSource } from '../sources/assetSource.ts'
import type { AssetFilters } from './assetFilters.ts'

/** Finds the source of a reference by its id, or else by its label. */
export function sourceOfReference(reference: AssetReference | null, enabled: readonly AssetSource[]) {
  if (!reference) return undefined
  const label = comparedText(reference.viewerContext.sourceLabel || reference.sourceLabel)
  return (
    enabled.find(source => source.id === sourceIdOf(reference)) ??
    enabled.find(source => label !== '' && comparedText(source.label) === label)
  )
}

/** The notice for a reference whose asset or source was not found. */
function noticeOf({ reference, enabled, entries, loadNonce }: ReferenceFocus, message: string) {
  if (!reference) return ''
  if (entries.length === 0) {
    const id = sourceIdOf(reference)
    const isGone = id !== '' && !enabled.some(source => source.id === id)
    return isGone && loadNonce === 0 ? 'Referenced source is not currently configured. Using available sources.' : ''
  }
  return message
}

interface ReferenceFocus {
  reference: AssetReference | null
  enabled: readonly AssetSource[]
  entries: readonly AssetEntry[]
  archives: readonly PiggIndexInfo[]
  filters: AssetFilters
  onFilter: (patch: Partial<AssetFilters>) => void
  selectedEntry: AssetEntry | undefined
  onSelect: (entry: AssetEntry) => void
  /** Rises with every load; 0 before the first. */
  loadNonce: number
}

/**
 * Selects the asset that a record refers to, and sets the filters to its folder and archive. This happens once for each
 * new index, so that the user can change both afterwards. Returns a notice if the asset was not found.
 */
export function useReferenceFocus(focus: ReferenceFocus): string {
  const { reference, entries, archives, filters, onFilter, selectedEntry, onSelect } = focus
  const resolution = useMemo(() => resolveAssetReference(entries, reference), [entries, reference])

  const goToAsset = useEffectEvent(() => {
    if (entries.length === 0) return
    const { matchedEntry, focusBrowsePath } = resolution
    if (matchedEntry && !isSameEntry(selectedEntry, matchedEntry)) onSelect(matchedEntry)
    if (filters.text.trim() === '' && focusBrowsePath) onFilter({ text: focusBrowsePath })
  })
  useEffect(() => goToAsset(), [resolution])

  const goToArchive = useEffectEvent(() => {
    const name = reference && placeOfReference(reference).archive
    const listed = name && archives.find(archive => comparedText(archive.name) === name)
    if (listed && filters.archive === 'all') onFilter({ archive: listed.name })
  })
  useEffect(() => goToArchive(), [archives, reference])

  return noticeOf(focus, resolution.message)
}
