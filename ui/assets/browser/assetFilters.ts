/*
 * Holds the filter state of the asset browser, the choices offered for it, and the functions that
 * apply it to the entries. Narrowing is split in two: `filterEntries` handles type, kind and
 * archive, while `searchEntries` handles the text. Both keep the order of the entries.
 */
import type { AssetEntry } from '../entries/assetEntry.ts'
import type { AssetType } from '../entries/assetTypes.ts'
import { archiveOf } from '../references/comparedText.ts'

export interface AssetFilters {
  text: string
  type: AssetType | 'all'
  kind: AssetEntry['sourceKind'] | 'all'
  /**
   * Compared by `===` with what `archiveOf` gives for an entry, so the spelling must match
   * exactly.
   */
  archive: string
}

/**
 * The value 'all' switches a filter off. With these values `filterEntries` returns the very array
 * it was given, so a comparison by identity sees no change.
 */
export const NO_FILTERS: AssetFilters = { text: '', type: 'all', kind: 'all', archive: 'all' }

export const TYPE_OPTIONS = [
  { value: 'all', label: 'All Types' },
  { value: 'geo', label: 'GEO Models' },
  { value: 'texture', label: 'Textures' },
  { value: 'fx', label: 'FX/Animations' },
  { value: 'bin', label: 'Binary Data' },
  { value: 'audio', label: 'Audio' },
  { value: 'script', label: 'Scripts/Defs' },
  { value: 'shader', label: 'Shaders' },
  { value: 'unknown', label: 'Unknown' },
] as const

export const KIND_OPTIONS = [
  { value: 'all', label: 'All Sources' },
  { value: 'pigg', label: 'PIGG Archives' },
  { value: 'directory', label: 'Directory Files' },
] as const

type QuickFilter = Pick<AssetFilters, 'type' | 'kind'>

/**
 * Each preset carries both fields, so 'GEO Only' also stands for the kind 'all' and doesn't keep a
 * narrower kind chosen before.
 */
export const QUICK_FILTERS: readonly (readonly [label: string, filter: QuickFilter])[] = [
  ['GEO Only', { type: 'geo', kind: 'all' }],
  ['PIGG Only', { type: 'all', kind: 'pigg' }],
  ['GEO from PIGG', { type: 'geo', kind: 'pigg' }],
]

/** Applies all filters but the text, whose matches are shown in a separate list. */
export const filterEntries = (entries: readonly AssetEntry[], { type, kind, archive }: Omit<AssetFilters, 'text'>) =>
  type === 'all' && kind === 'all' && archive === 'all'
    ? entries
    : entries.filter(
        entry =>
          (type === 'all' || entry.assetType === type) &&
          (kind === 'all' || entry.sourceKind === kind) &&
          (archive === 'all' || archiveOf(entry) === archive),
      )

/** Finds the entries whose path contains the text. Returns undefined if the text is empty. */
export function searchEntries(entries: readonly AssetEntry[], text: string): readonly AssetEntry[] | undefined {
  // Trimmed but not split into words: ' Trees ' finds 'object_library/Trees/oak', whereas 'trees
  // oak' doesn't.
  const wanted = text.trim().toLowerCase()
  return wanted ? entries.filter(entry => entry.relativePath.toLowerCase().includes(wanted)) : undefined
}
