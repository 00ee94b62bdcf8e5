/*
 * Shows a list of records as names and the fields of the chosen one beside them. The choice is
 * kept as a place in the list and the mark for a new record as a key, so adding and moving must
 * set the choice anew. Edits of the chosen record go through itemChanger to the record that holds
 * the list.
 */
import { Plus } from 'lucide-react'
import { type KeyboardEvent, useId, useMemo, useRef, useState } from 'react'
import { textOf } from '#ui/records/looseValue.ts'
import { Button } from '../Button.tsx'
import { announceSelectedItem } from '../selectedItem.ts'
import { issuesWithin } from './issuesWithin.ts'
import { ItemNames } from './ItemNames.tsx'
import { ItemTools } from './ItemTools.tsx'
import { FieldsForm } from './RecordForm.tsx'
import type { RecordListProps } from './RecordList.tsx'
import { selectFirstField } from './selectFirstField.ts'
import { itemChanger, type MakeItem, newKeyOf, titleOf, useRecordItems } from './useRecordItems.ts'

/** A long list of large records: all names on one side, the fields of the chosen record on the other. */
export function RecordsMasterDetail({ row, ...form }: RecordListProps) {
  const { record, onChange, issues, isExpert, entityType } = form
  const { items, keys, insert, remove, move } = useRecordItems(row, record, onChange)
  const [chosen, setChosen] = useState(0)
  /** The key of a record that has just been added. */
  const [added, setAdded] = useState<number>()
  const panelId = useId()
  const names = useRef<HTMLDivElement>(null)

  // Removing can leave `chosen` past the end: with 3 chosen and three records left, the index
  // becomes 2. An empty list gives -1, so `item` is undefined and the note is shown.
  const index = Math.min(chosen, items.length - 1)
  const item = items[index]
  const key = keys[index]
  // Kept between renders, so that the memoized fields don't render again for a new function alone.
  const change = useMemo(() => itemChanger(onChange, row.list, index), [onChange, row.list, index])

  // Clears the mark, because choosing a record mounts its fields anew: coming back to the added
  // one would select its first field again.
  const choose = (next: number) => {
    setChosen(next)
    setAdded(undefined)
    announceSelectedItem(textOf(items[next]?.name))
  }
  // When appending, `at` is one past the records of this render; the limit on `index` covers that
  // until the new one is there.
  const add = (at: number, make: MakeItem) => {
    insert(at, make)
    setChosen(at)
    setAdded(newKeyOf(keys))
  }
  // The choice follows the record: after a move from 1 to 3, place 3 is chosen.
  const moveTo = (from: number, to: number) => {
    move(from, to)
    setChosen(to)
  }

  /** Keeps Enter from saving the whole form, as users fill one field after the other. Escape returns to the names. */
  const onKeyDown = (event: KeyboardEvent) => {
    // A control inside may have used the key already, as PickInput does when Enter picks an
    // option.
    if (event.defaultPrevented) return
    const isField = event.target instanceof HTMLInputElement || event.target instanceof HTMLSelectElement
    // Only inputs and selects are held back: Enter still breaks the line in a text area and
    // presses a focused button.
    if (event.key === 'Enter' && isField) event.preventDefault()
    if (event.key === 'Escape') names.current?.querySelector<HTMLElement>('[aria-selected=true]')?.focus()
  }

  // The key on the fields' wrapper gives each record fresh controls, so what one control remembers
  // doesn't pass to the next record.
  return (
    <section aria-label={row.label} className="tm-beside" onKeyDown={onKeyDown}>
      <div ref={names} className="tm-names">
        <header>
          <h3>
            {row.label} <small>{items.length}</small>
          </h3>
          <Button size="small" onClick={() => add(items.length, row.create)}>
            <Plus aria-hidden />
            Add {row.itemLabel}
          </Button>
        </header>
        <ItemNames
          row={row}
          items={items}
          keys={keys}
          issues={issues}
          chosen={index}
          panelId={panelId}
          onChoose={choose}
          onMove={row.isOrdered && moveTo}
        />
      </div>
      {item ? (
        <div id={panelId} role="tabpanel" aria-label={titleOf(row, item, index)} className="tm-chosen">
          <header>
            <h3>{titleOf(row, item, index)}</h3>
            <ItemTools
              title={titleOf(row, item, index)}
              index={index}
              count={items.length}
              onMove={row.isOrdered && moveTo}
              onCopy={row.copy && (() => add(index + 1, present => row.copy?.(item, present) ?? item))}
              onRemove={remove}
            />
          </header>
          <div key={key} ref={key === added ? selectFirstField : undefined}>
            <FieldsForm
              rows={row.rows}
              record={item}
              onChange={change}
              isExpert={isExpert}
              issues={issuesWithin(issues, `${row.list}[${index}].`)}
              entityType={entityType}
            />
          </div>
        </div>
      ) : (
        <p className="tm-list-empty self-start">{row.note}</p>
      )}
    </section>
  )
}
