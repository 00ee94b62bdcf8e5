/*
 * Shows the search field and a drop-down list for each of the other filters. It has no state of
 * its own: the values come from `filters`, and each change is reported as an object with just the
 * changed filter, which the caller has to merge. The drop-down lists are built from a table, so
 * another one takes a new row there and a matching key in LibraryFilters.
 */
import { Input } from '#ui/kit/form/Input.tsx'
import { Select, type SelectOption } from '#ui/kit/form/Select.tsx'
import { getReferenceFilterOptions } from '#ui/reference/library/referenceEntries.ts'
import { ALL } from '#ui/reference/library/searchEntries.ts'
import type { LibraryFilters } from './browserState.ts'

interface FilterRow {
  /**
   * The key for both reading the current value and reporting a new one.
   */
  filter: keyof LibraryFilters
  label: string
  /**
   * The text of the first choice, which has the value ALL.
   */
  all: string
  options: readonly SelectOption<string>[]
}

/**
 * Runs on each render. The review status has two fixed choices, while those of the other filters
 * come from the library.
 */
const listFilterRows = (): FilterRow[] => {
  const options = getReferenceFilterOptions()
  return [
    { filter: 'contentType', label: 'Content Type', all: 'All Content Types', options: options.contentTypes },
    { filter: 'topLevelFolder', label: 'Folder', all: 'All Folders', options: options.folders },
    // Files without an extension can't be chosen here. The search finds them by name.
    { filter: 'extension', label: 'Extension', all: 'All Extensions', options: options.extensions },
    { filter: 'confidence', label: 'Confidence', all: 'All Confidence', options: options.confidenceLabels },
    {
      filter: 'review',
      label: 'Review Status',
      all: 'All Review Status',
      options: [
        { value: 'ready', label: 'Ready' },
        { value: 'needs-review', label: 'Needs Review' },
      ],
    },
    {
      filter: 'exampleCategory',
      label: 'Example Category',
      all: 'All Categories',
      options: options.exampleCategories,
    },
  ]
}

interface LibraryFilterFieldsProps {
  filters: LibraryFilters
  onChange: (filters: Partial<LibraryFilters>) => void
}

/**
 * Choosing "Ready" reports `{ review: 'ready' }`, and typing reports `{ search: ... }`.
 */
export const LibraryFilterFields = ({ filters, onChange }: LibraryFilterFieldsProps) => (
  <search className="grid grid-cols-3 gap-2">
    <Input
      type="search"
      aria-label="Search files"
      className="col-span-full"
      placeholder="Search name, path, type..."
      value={filters.search}
      onChange={search => onChange({ search })}
    />
    {listFilterRows().map(({ filter, label, all, options }) => (
      <Select
        key={filter}
        aria-label={label}
        value={filters[filter]}
        options={[{ value: ALL, label: all }, ...options]}
        onChange={value => onChange({ [filter]: value })}
      />
    ))}
  </search>
)
