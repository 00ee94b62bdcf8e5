/*
 * Shows the symbol catalog as tiles, narrowed by a search text and a category. Both filters are
 * local state and start afresh when the picker is mounted again; only the chosen symbol's id
 * belongs to the caller.
 */
import { memo, useState } from 'react'
import { listAllSymbols, SYMBOL_CATEGORIES } from '#ui/icons/symbols/symbolCatalog.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { useArrowKeys } from '#ui/kit/useArrowKeys.ts'
import { PickerTile } from './PickerTile.tsx'
import { SymbolThumbnail } from './SymbolThumbnail.tsx'

interface SymbolPickerProps {
  /**
   * Null, or an id that the filters hide, simply leaves no visible tile marked. The picker itself
   * only reports ids and can't clear the choice.
   */
  value: string | null
  onChange: (symbolId: string) => void
  /** The height of the list in pixels. */
  height?: number
}

/**
 * A value of the select that stands for no category filter. It shares the list with the category
 * ids, so no category may have this id.
 */
const ALL = 'all'
const CATEGORIES = [
  { value: ALL, label: 'All categories' },
  ...SYMBOL_CATEGORIES.map(({ id, name }) => ({ value: id, label: name })),
]

export const SymbolPicker = memo(function SymbolPicker({ value, onChange, height = 300 }: SymbolPickerProps) {
  const [search, setSearch] = useState('')
  const [category, setCategory] = useState(ALL)
  const arrowKeys = useArrowKeys<HTMLDivElement>()
  const query = search.trim().toLowerCase()
  // A symbol must pass both filters. With no search text each name matches, so the category alone
  // decides. The search covers the symbol's name but not its category, which is only shown in the
  // tile's title.
  const listed = listAllSymbols().filter(
    symbol => (category === ALL || symbol.categoryId === category) && symbol.name.toLowerCase().includes(query),
  )

  return (
    <div className="grid gap-2">
      <div className="grid grid-cols-2 gap-2">
        <Input
          type="search"
          aria-label="Search symbols"
          placeholder="Search symbols…"
          value={search}
          onChange={setSearch}
        />
        <Select aria-label="Symbol category" value={category} options={CATEGORIES} onChange={setCategory} />
      </div>
      <div className="tm-icon-list" style={{ height }}>
        {listed.length === 0 && <p className="text-muted">No symbols match “{search}”.</p>}
        <div className="tm-icon-tiles" data-columns="4" {...arrowKeys}>
          {listed.map(symbol => (
            <PickerTile
              key={symbol.id}
              selected={symbol.id === value}
              label={symbol.name}
              title={`${symbol.name} — ${symbol.categoryName}`}
              onClick={() => onChange(symbol.id)}
            >
              <SymbolThumbnail symbol={symbol} size={36} />
            </PickerTile>
          ))}
        </div>
      </div>
    </div>
  )
})
