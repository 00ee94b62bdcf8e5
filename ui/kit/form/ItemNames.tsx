/*
 * Renders the names of a list's records as vertical tabs, with a search box for long lists. The
 * caller owns the items and the choice; only the search text and the current drag are kept here.
 * Clicks, keys and drags are handled once on the tab list, which reads the item's index from the
 * `data-place` of the button under the event. That index refers to `items`, not to the filtered
 * names.
 */
import { CircleAlert } from 'lucide-react'
import { type DragEvent, type KeyboardEvent, memo, type ReactNode, useEffect, useRef, useState } from 'react'
import type { Finding } from '#ui/records/finding.ts'
import type { AnyListRows, Fields } from './fieldRows.ts'
import { Input } from './Input.tsx'
import { issuesWithin } from './issuesWithin.ts'
import { titleOf } from './useRecordItems.ts'

interface ItemNamesProps {
  row: AnyListRows
  items: readonly Fields[]
  /**
   * Runs parallel to `items`: the key at an index identifies the item at that index across
   * renders.
   */
  keys: readonly number[]
  issues: readonly Finding[]
  chosen: number
  panelId: string
  onChoose: (index: number) => void
  onMove: ((from: number, to: number) => void) | undefined
}

/** Longer lists than this get a search box. */
const MANY = 12

/** Returns the position that a key moves to among the names that are shown. */
function stepTo(key: string, at: number, last: number): number | undefined {
  // Stops at the ends instead of wrapping: with five names, ArrowDown at position 4 stays at 4.
  switch (key) {
    case 'ArrowUp':
      return Math.max(at - 1, 0)
    case 'ArrowDown':
      return Math.min(at + 1, last)
    case 'Home':
      return 0
    case 'End':
      return last
    default:
      return undefined
  }
}

/** The index of the item whose name an event happened on, or -1. */
const placeOf = ({ target }: { target: EventTarget }) =>
  target instanceof Element ? Number(target.closest<HTMLElement>('[data-place]')?.dataset.place ?? -1) : -1

/** The names of the records in a list. The arrow keys choose one, and dragging with the mouse reorders them. */
export function ItemNames({ row, items, keys, issues, chosen, panelId, onChoose, onMove }: ItemNamesProps) {
  const [sought, setSought] = useState('')
  // Both are indexes in `items`; `to` follows the pointer, and nothing moves before the drop.
  const [drag, setDrag] = useState<{ from: number; to: number }>()
  // When a list shrinks to 12 or fewer, the search box goes, so a text left in it must no longer
  // filter.
  const wanted = items.length > MANY ? sought.trim().toLowerCase() : ''
  // The chosen item stays even if it doesn't match, since it is the only name the Tab key can
  // reach and the keys step from it.
  const shown = items
    .map((item, place) => ({ item, place, title: titleOf(row, item, place) }))
    .filter(({ title, place }) => place === chosen || title.toLowerCase().includes(wanted))

  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    // Steps go through the shown names: with places 0, 4 and 9 shown and 4 chosen, ArrowDown goes
    // from position 1 to 2 and chooses place 9.
    const at = shown.findIndex(({ place }) => place === chosen)
    const next = shown[stepTo(event.key, at, shown.length - 1) ?? -1]
    if (!next) return
    event.preventDefault()
    onChoose(next.place)
    event.currentTarget.querySelector<HTMLElement>(`[data-place="${next.place}"]`)?.focus()
  }
  const dragOver = (event: DragEvent) => {
    const to = placeOf(event)
    if (!drag || to < 0) return
    // The browser allows a drop only where this event's default is prevented.
    event.preventDefault()
    // The event keeps firing while the pointer rests, so the state is set only for a new target.
    if (to !== drag.to) setDrag({ ...drag, to })
  }

  return (
    <>
      {items.length > MANY && (
        <Input
          type="search"
          aria-label={`Find in ${row.label}`}
          placeholder="Find..."
          value={sought}
          onChange={setSought}
        />
      )}
      <div
        role="tablist"
        aria-orientation="vertical"
        aria-label={row.label}
        onClick={event => placeOf(event) >= 0 && onChoose(placeOf(event))}
        onKeyDown={onKeyDown}
        onDragStart={event => setDrag({ from: placeOf(event), to: placeOf(event) })}
        onDragOver={dragOver}
        onDrop={() => drag && drag.to !== drag.from && onMove?.(drag.from, drag.to)}
        onDragEnd={() => setDrag(undefined)}
      >
        {shown.map(({ item, place, title }) => (
          <ItemName
            key={keys[place]}
            place={place}
            title={title}
            mark={row.mark?.(item)}
            hasFault={issuesWithin(issues, `${row.list}[${place}].`).some(({ severity }) => severity === 'error')}
            isChosen={place === chosen}
            panelId={panelId}
            isMovable={onMove !== undefined}
            drop={drag?.to === place && drag.from !== place ? (drag.from < place ? 'below' : 'above') : undefined}
          />
        ))}
      </div>
    </>
  )
}

interface ItemNameProps {
  place: number
  title: string
  mark: ReactNode
  hasFault: boolean
  isChosen: boolean
  panelId: string
  isMovable: boolean
  /**
   * The edge where the item would land: dragging 1 onto 3 shows "below" on 3, dragging 3 onto 1
   * shows "above" on 1.
   */
  drop: 'above' | 'below' | undefined
}

const ItemName = memo(function ItemName(props: ItemNameProps) {
  const { place, title, mark, hasFault, isChosen, panelId, isMovable, drop } = props
  const button = useRef<HTMLButtonElement>(null)
  // Depends on the place too, so a chosen item that was moved is brought back into sight.
  useEffect(() => {
    if (isChosen) button.current?.scrollIntoView({ block: 'nearest' })
  }, [isChosen, place])
  return (
    <button
      ref={button}
      type="button"
      role="tab"
      data-place={place}
      data-drop={drop}
      draggable={isMovable}
      aria-selected={isChosen}
      aria-controls={isChosen ? panelId : undefined}
      tabIndex={isChosen ? 0 : -1}
      data-hides-fault={(hasFault && !isChosen) || undefined}
    >
      {mark !== undefined && <small>{mark}</small>}
      <span>{title}</span>
      {hasFault && <CircleAlert className="text-danger" aria-label="has something to fix" />}
    </button>
  )
})
