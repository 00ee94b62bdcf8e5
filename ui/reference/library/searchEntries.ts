import { collator } from '#ui/records/collation.ts'
import type { ReferenceEntry } from './referenceIndex.ts'
import { searchTextOf, textMatcher } from './textMatch.ts'

/** A file, together with the text that a search looks through. */
export interface SearchableEntry {
  readonly entry: ReferenceEntry
  readonly text: string
}

/** Sorts files by how good they are to start from, best first. */
const byUse = (one: ReferenceEntry, other: ReferenceEntry) =>
  (other.starterRankScore || 0) - (one.starterRankScore || 0) ||
  (other.confidence || 0) - (one.confidence || 0) ||
  Number(Boolean(one.needsReview)) - Number(Boolean(other.needsReview)) ||
  collator.compare(one.relativePath, other.relativePath)

/** Prepares files for searches: sorts them and puts their text in small letters once, not at every typed letter. */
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

/** The value of a filter that is not set. */
export const ALL = 'all'

export type ReferenceQuery = { search?: string; review?: string } & { [F in ReferenceFilter]?: string }

/** Returns the files that match every filter and the searched text, the best to start from first. */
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

/** Returns every value that a filter can have. */
export const listFilterValues = (entries: readonly SearchableEntry[], filter: ReferenceFilter): string[] =>
  [...new Set(entries.map(({ entry }) => entry[FILTERED_FIELDS[filter]]))].filter(Boolean).toSorted()
