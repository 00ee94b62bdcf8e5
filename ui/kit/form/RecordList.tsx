import { Plus } from 'lucide-react'
import { useId, useState } from 'react'
import { toast } from 'sonner'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { Button } from '../Button.tsx'
import type { AnyListRows, ChangeRecord, Fields } from './fieldRows.ts'
import { issuesWithin } from './issuesWithin.ts'
import { ListItem } from './ListItem.tsx'
import type { FieldsFormProps } from './RecordForm.tsx'
import { RecordTable } from './RecordTable.tsx'

type RecordListProps = Omit<FieldsFormProps, 'rows'> & { row: AnyListRows }

/** What a button of an item does to the list. */
export type ChangeItems = (change: (items: readonly Fields[]) => readonly Fields[]) => void

const itemsOf = (record: Fields, field: string): readonly Fields[] => {
  const list = record[field]
  return Array.isArray(list) ? list.map(item => (isFields(item) ? item : {})) : []
}

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null

const moved = <Item,>(items: readonly Item[], from: number, to: number): readonly Item[] => {
  const item = items[from]
  return item === undefined ? items : items.toSpliced(from, 1).toSpliced(to, 0, item)
}

/** Each item keeps a key for as long as it lives, so that what is open stays open while others come and go. */
function useItemKeys(count: number) {
  const [known, setKnown] = useState<readonly number[]>([])
  const complete = (keys: readonly number[]) => {
    const next = Math.max(-1, ...keys) + 1
    return Array.from({ length: count }, (_, index) => keys[index] ?? next + index)
  }
  return {
    keys: complete(known),
    changeKeys: (change: (keys: readonly number[], newKey: number) => readonly number[]) =>
      setKnown(keys => change(complete(keys), Math.max(-1, ...complete(keys)) + 1)),
  }
}

/** Records in a list: each can be opened, copied, moved and removed. */
export function RecordList({ row, ...form }: RecordListProps) {
  const { record, onChange, issues } = form
  const { list: field, label, itemLabel } = row
  const headingId = useId()
  const items = itemsOf(record, field)
  const { keys, changeKeys } = useItemKeys(items.length)
  const [added, setAdded] = useState(-1)

  const changeItems: ChangeItems = change => onChange(now => ({ ...now, [field]: change(itemsOf(now, field)) }))
  const insert = (at: number, make: (items: readonly Fields[], record: Fields) => Fields) => {
    onChange(now => {
      const present = itemsOf(now, field)
      return { ...now, [field]: present.toSpliced(at, 0, make(present, now)) }
    })
    changeKeys((present, newKey) => present.toSpliced(at, 0, newKey))
    setAdded(at)
  }
  const remove = (index: number) => {
    const item = items[index]
    if (!item) return
    changeItems(present => present.toSpliced(index, 1))
    changeKeys(present => present.toSpliced(index, 1))
    toast(`${titleOf(row, item, index)} is removed.`, {
      action: { label: 'Undo', onClick: () => changeItems(present => present.toSpliced(index, 0, item)) },
    })
  }
  const move = (from: number, to: number) => {
    changeItems(present => moved(present, from, to))
    changeKeys(present => moved(present, from, to))
  }

  return (
    <section aria-labelledby={headingId} className="tm-list">
      <header>
        <h3 id={headingId}>
          {label} <small>{items.length}</small>
        </h3>
        <div className="tm-row">
          {row.starts?.map(({ label: start, title, create }) => (
            <Button key={start} size="small" variant="quiet" title={title} onClick={() => insert(items.length, create)}>
              <Plus aria-hidden />
              {start}
            </Button>
          ))}
          <Button size="small" onClick={() => insert(items.length, row.create)}>
            <Plus aria-hidden />
            Add {itemLabel}
          </Button>
        </div>
      </header>
      {items.length === 0 && row.note && <p className="tm-list-empty">{row.note}</p>}
      {row.look === 'table' ? (
        <RecordTable row={row} items={items} keys={keys} onRemove={remove} {...form} />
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
              isNew={index === added}
              isExpert={form.isExpert}
              issues={issuesWithin(issues, `${field}[${index}].`)}
              entityType={form.entityType}
              onCopy={copy => insert(index + 1, present => copy(item, present))}
              onMove={move}
              onRemove={remove}
            />
          ))}
        </ol>
      )}
    </section>
  )
}

const titleOf = (row: AnyListRows, item: Fields, index: number) =>
  (row.title ? row.title(item) : textOf(item.displayName) || textOf(item.name)) || `${row.itemLabel} #${index + 1}`

/** Changes one item of a list, as a form inside the form does. */
export const itemChanger =
  (onChange: ChangeRecord<Fields>, field: string, index: number): ChangeRecord<Fields> =>
  update =>
    onChange(now => {
      const item = itemsOf(now, field)[index]
      return item ? { ...now, [field]: itemsOf(now, field).with(index, update(fieldsOf(item))) } : now
    })
