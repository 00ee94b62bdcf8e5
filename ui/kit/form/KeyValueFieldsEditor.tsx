/*
 * Shows an object's fields as rows of two text boxes and hands the caller a new object after each
 * edit. The rows are local state, because they can hold what the object can't: unfinished numbers,
 * rows without a name, two rows with the same name. Beside them stands the JSON of the fields they
 * represent, which tells an outside change from the editor's own.
 */
import { Plus, Trash2 } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { textOf } from '#ui/records/looseValue.ts'
import { Button } from '../Button.tsx'
import { IconButton } from '../IconButton.tsx'
import type { Fields } from './fieldRows.ts'
import { Input } from './Input.tsx'

interface KeyValueFieldsEditorProps<Value> {
  label?: string
  value: Fields
  onChange: (fields: Record<string, Value>) => void
  /** Converts a typed text into the value to store. */
  read: (text: string) => Value
  /** A line under the fields. */
  note?: ReactNode
  keyPlaceholder?: string
  valuePlaceholder?: string
}

type Row = readonly [key: string, value: string]

const writeValue = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : textOf(value)

/**
 * An empty object still gives one blank row to type into.
 */
const objectToKeyValueRows = (fields: Fields): readonly Row[] => {
  const rows = Object.entries(fields).map(([key, value]) => [key, writeValue(value)] as const)
  return rows.length > 0 ? rows : [['', '']]
}

/** Edits any fields as pairs of key and value. The boxes keep the text as typed; its converted value is stored. */
export function KeyValueFieldsEditor<Value>(props: KeyValueFieldsEditorProps<Value>) {
  const {
    label = 'Fields',
    value,
    onChange,
    read,
    note,
    keyPlaceholder = 'FieldName',
    valuePlaceholder = 'Value',
  } = props
  const headingId = useId()
  // Compared as text, so a new object with equal content doesn't reset the rows.
  const meaning = JSON.stringify(value)
  const [{ rows, of }, setRows] = useState({ rows: objectToKeyValueRows(value), of: meaning })
  // The value was changed by something other than this editor.
  if (of !== meaning) setRows({ rows: objectToKeyValueRows(value), of: meaning })

  // Rows without a name stay on screen but aren't stored. Of two rows with the same name, the
  // later one's value is stored.
  const change = (next: readonly Row[]) => {
    const fields = Object.fromEntries(next.filter(([key]) => key !== '').map(([key, typed]) => [key, read(typed)]))
    // Records the fields about to be reported, so their return as `value` doesn't rebuild the
    // rows. If `read` turns "1." into 1, the box keeps "1.".
    setRows({ rows: next.length > 0 ? next : [['', '']], of: JSON.stringify(fields) })
    onChange(fields)
  }
  return (
    <section aria-labelledby={headingId} className="tm-list">
      <header>
        <h3 id={headingId}>{label}</h3>
        <Button size="small" onClick={() => change([...rows, ['', '']])}>
          <Plus aria-hidden />
          Add Field
        </Button>
      </header>
      <ul className="grid gap-2">
        {rows.map(([key, text], index) => (
          <li key={index} className="flex gap-2">
            <Input
              aria-label={`Name of field ${index + 1}`}
              placeholder={keyPlaceholder}
              value={key}
              onChange={typed => change(rows.with(index, [typed, text]))}
            />
            <Input
              aria-label={`Value of ${key || `field ${index + 1}`}`}
              placeholder={valuePlaceholder}
              value={text}
              onChange={typed => change(rows.with(index, [key, typed]))}
            />
            <IconButton label="Remove field" onClick={() => change(rows.toSpliced(index, 1))}>
              <Trash2 aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
      {note && <p className="tm-field-note">{note}</p>}
    </section>
  )
}
