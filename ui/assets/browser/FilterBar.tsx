/*
 * Draws the search field, the quick buttons and the choices that narrow the list of assets. It
 * keeps no state: the values come from `filters`, and each control reports only the fields it
 * changes through `onChange`. The owner has to merge them with the rest.
 */
import { Button } from '#ui/kit/Button.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { PiggIndexInfo } from '../index/indexPiggFiles.ts'
import { type AssetFilters, KIND_OPTIONS, NO_FILTERS, QUICK_FILTERS, TYPE_OPTIONS } from './assetFilters.ts'

interface FilterBarProps {
  filters: AssetFilters
  archives: readonly PiggIndexInfo[]
  onChange: (patch: Partial<AssetFilters>) => void
}

/** Archives with the same name in different folders become one choice. */
function archiveOptions(archives: readonly PiggIndexInfo[]) {
  // Two archives called `a.pigg` with 10 and 5 entries become one choice, `a.pigg (15)`. The first
  // choice still counts them as two, because it counts archives and not entries.
  const counts = new Map<string, number>()
  // An archive without a count adds 0 but still gets its choice.
  for (const { name, entryCount = 0 } of archives) counts.set(name, (counts.get(name) ?? 0) + entryCount)
  return [
    { value: 'all', label: `All PIGG Files (${archives.length.toLocaleString()})` },
    ...Array.from(counts, ([name, count]) => ({ value: name, label: `${name} (${count.toLocaleString()})` })),
  ]
}

export function FilterBar({ filters, archives, onChange }: FilterBarProps) {
  // A quick button looks pressed whenever type and kind both match, also if they were set with the
  // two lists. The search text and the archive play no part in it.
  return (
    <div className="tm-row">
      <Input
        type="search"
        aria-label="Filter assets"
        placeholder="Filter assets by name or path..."
        className="tm-asset-search"
        value={filters.text}
        onChange={text => onChange({ text })}
      />
      {QUICK_FILTERS.map(([label, quick]) => (
        <Button
          key={label}
          aria-pressed={filters.type === quick.type && filters.kind === quick.kind}
          onClick={() => onChange(quick)}
        >
          {label}
        </Button>
      ))}
      <Select aria-label="Type" value={filters.type} options={TYPE_OPTIONS} onChange={type => onChange({ type })} />
      <Select aria-label="Kind" value={filters.kind} options={KIND_OPTIONS} onChange={kind => onChange({ kind })} />
      {archives.length > 0 && (
        <Select
          aria-label="Archive"
          value={filters.archive}
          options={archiveOptions(archives)}
          onChange={archive => onChange({ archive })}
        />
      )}
      <Button variant="quiet" onClick={() => onChange(NO_FILTERS)}>
        Clear Filters
      </Button>
    </div>
  )
}
