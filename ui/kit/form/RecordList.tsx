/*
 * Edits an array of records that is stored under one field of another record. Depending on `look`,
 * the records appear beside a list of names, as a table or as items that open. The hook
 * useRecordItems supplies the records, a key for each and the functions that change the list; the
 * keys, not the places, tell React and the mark for a new record which one is meant.
 */
import { Plus } from 'lucide-react'
import { useId, useState } from 'react'
import { Button } from '../Button.tsx'
import type { AnyListRows } from './fieldRows.ts'
import { issuesWithin } from './issuesWithin.ts'
import { ListItem } from './ListItem.tsx'
import type { FieldsFormProps } from './RecordForm.tsx'
import { RecordsMasterDetail } from './RecordsMasterDetail.tsx'
import { RecordTable } from './RecordTable.tsx'
import { type MakeItem, newKeyOf, titleOf, useRecordItems } from './useRecordItems.ts'

/**
 * `record` and `onChange` belong to the record that holds the list, not to one of its items.
 */
export type RecordListProps = Omit<FieldsFormProps, 'rows'> & { row: AnyListRows }

/** Edits a list of records inside the record: they can be added, copied, moved and removed. */
export const RecordList = (props: RecordListProps) =>
  props.row.look === 'beside' ? <RecordsMasterDetail {...props} /> : <RecordsBelow {...props} />

/** A list with the records one below the other, as items that open or as a table. */
function RecordsBelow({ row, ...form }: RecordListProps) {
  const { record, onChange, issues } = form
  const headingId = useId()
  // `keys` runs parallel to `items`: `keys[2]` belongs to `items[2]`.
  const { items, keys, insert, remove, move } = useRecordItems(row, record, onChange)
  /** The key of a record that has just been added. */
  const [added, setAdded] = useState<number>()
  // Appends when `at` is `items.length`. Copying the item at index 1 passes 2, so the copy lands
  // right below it. The mark is a key because a place would point to another record after a move.
  const add = (at: number, make: MakeItem) => {
    insert(at, make)
    setAdded(newKeyOf(keys))
  }

  // The table gets all issues and matches full names itself, while an item gets those under its
  // own prefix, such as `ports[2].` for the third record of `ports`.
  return (
    <section aria-labelledby={headingId} className="tm-list">
      <header>
        <h3 id={headingId}>
          {row.label} <small>{items.length}</small>
        </h3>
        {row.starts && (
          <div className="tm-starts">
            {row.starts.map(({ label, title, create }) => (
              <Button key={label} size="small" variant="quiet" title={title} onClick={() => add(items.length, create)}>
                {label}
              </Button>
            ))}
          </div>
        )}
        <Button size="small" onClick={() => add(items.length, row.create)}>
          <Plus aria-hidden />
          Add {row.itemLabel}
        </Button>
      </header>
      {items.length === 0 && row.note && <p className="tm-list-empty">{row.note}</p>}
      {row.look === 'table' ? (
        <RecordTable row={row} items={items} keys={keys} added={added} onRemove={remove} {...form} />
      ) : (
        <ol>
          {items.map((item, index) => (
            <ListItem
              key={keys[index]}
              row={row}
              item={item}
              index={index}
              count={items.length}
              title={titleOf(row, item, index)}
              onChangeRecord={onChange}
              isNew={keys[index] === added}
              isExpert={form.isExpert}
              issues={issuesWithin(issues, `${row.list}[${index}].`)}
              entityType={form.entityType}
              onCopy={copy => add(index + 1, present => copy(item, present))}
              onMove={move}
              onRemove={remove}
            />
          ))}
        </ol>
      )}
    </section>
  )
}
