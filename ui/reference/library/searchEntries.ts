import { collator } from '#ui/records/collation.ts'
import type { ReferenceEntry } from './referenceIndex.ts'
import { searchTextOf, textMatcher } from './textMatch.ts'

/** A file with all that a search looks into. */
export interface SearchableEntry {
  readonly entry: ReferenceEntry
  readonly text: string
}

/** The order in which files are offered: the best beginnings first. */
const byUse = (one: ReferenceEntry, other: ReferenceEntry) =>
  (other.starterRankScore || 0) - (one.starterRankScore || 0) ||
  (other.confidence || 0) - (one.confidence || 0) ||
  Number(Boolean(one.needsReview)) - Number(Boolean(other.needsReview)) ||
  collator.compare(one.relativePath, other.relativePath)

/** Sorts and lowers once what would otherwise be sorted and lowered at every letter that somebody types. */
export const makeSearchable = (entries: readonly ReferenceEntry[]): SearchableEntry[] =>
  entries.toSorted(byUse).map(entry => ({
    entry,
    text: searchTextOf(
      entry.fileName,
      entry.displayTitle,
      entry.displaySubtitle,
      entry.relativePath,
      entry.inferredContentType,
      entry.previewSummary,
      entry.summary?.primaryIdentifier,
    ),
  }))

const FILTERED_FIELDS = {
  contentType: 'inferredContentType',
  topLevelFolder: 'topLevelFolder',
  extension: 'extension',
  confidence: 'confidenceLabel',
  exampleCategory: 'exampleCategory',
} as const satisfies Record<string, keyof ReferenceEntry>

export type ReferenceFilter = keyof typeof FILTERED_FIELDS

/** What every filter says until somebody sets it. */
export const ALL = 'all'

export type ReferenceQuery = { search?: string; review?: string } & { [F in ReferenceFilter]?: string }

/** The files that pass every filter and hold the searched text, the best beginnings first. */
export function searchEntries(
  entries: readonly SearchableEntry[],
  { search = '', review = ALL, ...filters }: ReferenceQuery,
): ReferenceEntry[] {
  const matches = textMatcher(search)
  const set = Object.entries(FILTERED_FIELDS).flatMap(([filter, field]) => {
    const value = filters[filter as ReferenceFilter] ?? ALL
    return value === ALL ? [] : [{ field, value }]
  })
  return entries
    .filter(
      ({ entry, text }) =>
        set.every(({ field, value }) => entry[field] === value) &&
        (review !== 'needs-review' || entry.needsReview) &&
        (review !== 'ready' || !entry.needsReview) &&
        matches(text),
    )
    .map(({ entry }) => entry)
}

/** Every value that a filter can be set to. */
export const listFilterValues = (entries: readonly SearchableEntry[], filter: ReferenceFilter): string[] =>
  [...new Set(entries.map(({ entry }) => entry[FILTERED_FIELDS[filter]]))].filter(Boolean).toSorted()
