/*
 * Draws the search field and the filter buttons for the stock sets. It holds no state: each
 * control reads `filter` and sends only the field it changes, so filters of different kinds
 * combine. Buttons that write the same field replace each other's choice.
 */
import { Search } from 'lucide-react'
import { Input } from '#ui/kit/form/Input.tsx'
import {
  SUPPORTED_ARCHETYPE_SET_CATEGORIES,
  SUPPORTED_BOOST_SET_CATEGORIES,
} from '#ui/records/enhancements/boostSetCategories.ts'
import type { SetFilter } from './filterSets.ts'

interface SetFiltersProps {
  filter: SetFilter
  /**
   * Gets the changed fields only. A field that is present but undefined clears its filter, so the
   * receiver must merge such fields in rather than skip them.
   */
  onChange: (fields: Partial<SetFilter>) => void
}

/** Filters sets by name, category and special properties. */
export function SetFilters({ filter, onChange }: SetFiltersProps) {
  // `fields` is worked out during rendering and already describes the state after the click. The
  // label doubles as the React key, so labels must differ within a mapped list.
  const toggle = (label: string, isOn: boolean, fields: Partial<SetFilter>) => (
    <button key={label} type="button" aria-pressed={isOn} onClick={() => onChange(fields)}>
      {label}
    </button>
  )
  /** A button for one value of a filter. Pressing it again turns the filter off. */
  const choice = <Key extends 'hami' | 'archetype'>(label: string, key: Key, value: SetFilter[Key]) =>
    toggle(label, filter[key] === value, { [key]: filter[key] === value ? undefined : value })

  // A category button pressed again keeps its category; "All Categories" is what clears it.
  // "Non-Archetype" shares its field with the archetype buttons below, so choosing one of them
  // switches it off.
  return (
    <div className="grid gap-2">
      <div className="relative">
        <Search aria-hidden className="absolute top-2 left-2.5 size-4 text-muted" />
        <Input
          type="search"
          className="pl-9"
          aria-label="Search the game's sets"
          placeholder="Search by name or category..."
          value={filter.text}
          onChange={text => onChange({ text })}
        />
      </div>
      <div className="tm-tokens">
        {toggle('All Categories', filter.category === undefined, { category: undefined })}
        {toggle('Advanced schema', filter.isAdvanced, { isAdvanced: !filter.isAdvanced })}
        {choice('Hami-O Only', 'hami', 'HAMI_ONLY')}
        {choice('Non-Hami', 'hami', 'NON_HAMI')}
        {choice('Non-Archetype', 'archetype', 'NON_AT')}
      </div>
      <details>
        <summary className="cursor-pointer text-sm text-muted">
          By category or archetype{filter.category && `: ${filter.category}`}
        </summary>
        <div className="tm-tokens mt-2">
          {SUPPORTED_BOOST_SET_CATEGORIES.map(({ label }) =>
            toggle(label, filter.category === label, { category: label }),
          )}
          {SUPPORTED_ARCHETYPE_SET_CATEGORIES.map(({ archetypeFamily }) =>
            choice(`AT: ${archetypeFamily}`, 'archetype', archetypeFamily ?? undefined),
          )}
        </div>
      </details>
    </div>
  )
}
