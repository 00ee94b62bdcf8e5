/*
 * Shows the controls that narrow and order a search: entity types, creation dates, creator and
 * sorting. It keeps no state of its own. Every control builds a complete new set of terms from the
 * current ones and hands it to onChange, so the parent must pass the new terms back for a control
 * to show its new value.
 */
import { ListFilter } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { Fold } from '#ui/kit/Fold.tsx'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import type { SearchFilters } from '#ui/records/savedSearch.ts'
import { ALL_RECORDS, type SearchTerms } from './runSearch.ts'
import { SEARCHED_TYPES } from './searchHit.ts'

/**
 * The const assertion keeps each value as a literal type rather than a plain string, as it does
 * for the directions below.
 */
const ORDERS = [
  { value: 'relevance', label: 'Relevance' },
  { value: 'name', label: 'Name' },
  { value: 'created_date', label: 'Created Date' },
  { value: 'updated_date', label: 'Updated Date' },
] as const

const DIRECTIONS = [
  { value: 'desc', label: 'Descending' },
  { value: 'asc', label: 'Ascending' },
] as const

interface SearchFiltersPanelProps {
  terms: SearchTerms
  onChange: (terms: SearchTerms) => void
}

export function SearchFiltersPanel({ terms, onChange }: SearchFiltersPanelProps) {
  const { entityTypes, filters } = terms
  // Copies both levels, so changing sortBy to "name" leaves the creator, the dates, the query and
  // the entity types as they were.
  const change = (patch: Partial<SearchFilters>) => onChange({ ...terms, filters: { ...filters, ...patch } })
  // Removes the kind before adding it again, so it can't appear twice. Picking "NPC" when the list
  // is NPC, Recipe gives Recipe, NPC: the order is that of picking, not that of the checkboxes.
  const pick = (kind: string, isPicked: boolean) =>
    onChange({ ...terms, entityTypes: [...entityTypes.filter(other => other !== kind), ...(isPicked ? [kind] : [])] })

  // The reset button lays ALL_RECORDS over the current terms; a field that ALL_RECORDS doesn't
  // contain keeps its value.
  return (
    <Fold icon={ListFilter} label="Search Filters" defaultOpen bodyClass="tm-fold-body grid gap-4">
      <fieldset className="grid grid-cols-[max-content_auto] gap-x-4 gap-y-2 text-sm">
        <legend className="mb-2 font-medium">Entity Types</legend>
        {SEARCHED_TYPES.map(kind => (
          <Checkbox
            key={kind}
            label={CONTENT_KINDS[kind].plural}
            checked={entityTypes.includes(kind)}
            onChange={isPicked => pick(kind, isPicked)}
          />
        ))}
      </fieldset>
      <fieldset className="grid grid-cols-2 gap-2">
        <legend className="mb-2 text-sm font-medium">Created Date</legend>
        <Field label="From">
          <Input type="date" value={filters.createdAfter} onChange={createdAfter => change({ createdAfter })} />
        </Field>
        <Field label="To">
          <Input type="date" value={filters.createdBefore} onChange={createdBefore => change({ createdBefore })} />
        </Field>
      </fieldset>
      <Field label="Creator">
        <Input
          value={filters.creator}
          placeholder="Filter by creator email..."
          onChange={creator => change({ creator })}
        />
      </Field>
      <div className="grid grid-cols-2 items-end gap-2">
        <Field label="Sort By">
          <Select value={filters.sortBy} options={ORDERS} onChange={sortBy => change({ sortBy })} />
        </Field>
        <Select
          aria-label="Sort direction"
          value={filters.sortOrder}
          options={DIRECTIONS}
          onChange={sortOrder => change({ sortOrder })}
        />
      </div>
      <Button onClick={() => onChange({ ...terms, ...ALL_RECORDS })}>Reset Filters</Button>
    </Fold>
  )
}
