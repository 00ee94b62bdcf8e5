import { useEffect, useEffectEvent, useMemo } from 'react'
import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { isSameEntry } from '../entries/entryKey.ts'
import type { PiggIndexInfo } from '../index/indexPiggFiles.ts'
import { keyForm, placeOfReference, sourceIdOf } from '../references/keyForm.ts'
import { resolveAssetReference } from '../references/resolveAssetReference.ts'
import type { AssetSource } from '../sources/assetSource.ts'
import type { AssetFilters } from './assetFilters.ts'

/** The source of a reference: by its id, or one with the same label. */
export function sourceOfReference(reference: AssetReference | null, enabled: readonly AssetSource[]) {
  if (!reference) return undefined
  const label = keyForm(reference.viewerContext.sourceLabel || reference.sourceLabel)
  return (
    enabled.find(source => source.id === sourceIdOf(reference)) ??
    enabled.find(source => label !== '' && keyForm(source.label) === label)
  )
}

/** What the user should know of how the reference was found. */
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
  /** 0 until something was loaded here. */
  loadNonce: number
}

/**
 * Goes to the asset that a record refers to, whenever another index is there. What the user does afterwards stands.
 * Answers what the user should know of it.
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
    const listed = name && archives.find(archive => keyForm(archive.name) === name)
    if (listed && filters.archive === 'all') onFilter({ archive: listed.name })
  })
  useEffect(() => goToArchive(), [archives, reference])

  return noticeOf(focus, resolution.message)
}
