import { useState } from 'react'
import { fieldsOf, isFields, textOf } from '#ui/records/looseValue.ts'
import type { AnyListRows, ChangeRecord, Fields } from './fieldRows.ts'
import { offerUndo } from './offerUndo.ts'

const itemsOf = (record: Fields, field: string): readonly Fields[] => {
  const list = record[field]
  return Array.isArray(list) ? list.map(item => (isFields(item) ? item : {})) : []
}

const moved = <Item>(items: readonly Item[], from: number, to: number): readonly Item[] => {
  const item = items[from]
  return item === undefined ? items : items.toSpliced(from, 1).toSpliced(to, 0, item)
}

export const titleOf = (row: AnyListRows, item: Fields, index: number): string =>
  (row.title ? row.title(item) : textOf(item.displayName) || textOf(item.name)) || `${row.itemLabel} #${index + 1}`

/** Returns a function that changes one item of a list, for the form of that item. */
export const itemChanger =
  (onChange: ChangeRecord<Fields>, field: string, index: number): ChangeRecord<Fields> =>
  update =>
    onChange(now => {
      const item = itemsOf(now, field)[index]
      return item ? { ...now, [field]: itemsOf(now, field).with(index, update(fieldsOf(item))) } : now
    })

/** The key that the next new item will get. */
export const newKeyOf = (keys: readonly number[]): number => Math.max(-1, ...keys) + 1

/** Gives each item a lasting key, so that open items stay open while others are added, moved or removed. */
function useItemKeys(count: number) {
  const [known, setKnown] = useState<readonly number[]>([])
  const complete = (keys: readonly number[]) => {
    const next = newKeyOf(keys)
    return Array.from({ length: count }, (_, index) => keys[index] ?? next + index)
  }
  return {
    keys: complete(known),
    changeKeys: (change: (keys: readonly number[], newKey: number) => readonly number[]) =>
      setKnown(keys => change(complete(keys), newKeyOf(complete(keys)))),
  }
}

export type MakeItem = (items: readonly Fields[], record: Fields) => Fields

/** The items of a list inside a record, and functions that add, remove and move them. */
export function useRecordItems(row: AnyListRows, record: Fields, onChange: ChangeRecord<Fields>) {
  const { list: field } = row
  const items = itemsOf(record, field)
  const { keys, changeKeys } = useItemKeys(items.length)

  const insert = (at: number, make: MakeItem) => {
    onChange(now => {
      const present = itemsOf(now, field)
      return { ...now, [field]: present.toSpliced(at, 0, make(present, now)) }
    })
    changeKeys((present, newKey) => present.toSpliced(at, 0, newKey))
  }
  return {
    items,
    keys,
    insert,
    remove: (index: number) => {
      const item = items[index]
      if (!item) return
      onChange(now => ({ ...now, [field]: itemsOf(now, field).toSpliced(index, 1) }))
      changeKeys(present => present.toSpliced(index, 1))
      offerUndo(`${titleOf(row, item, index)} is removed.`, () => insert(index, () => item))
    },
    move: (from: number, to: number) => {
      onChange(now => ({ ...now, [field]: moved(itemsOf(now, field), from, to) }))
      changeKeys(present => moved(present, from, to))
    },
  }
}
