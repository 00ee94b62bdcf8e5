/*
 * Edits a list of references as text boxes, and wraps that editor as a form row. The boxes on
 * screen are local state and may include blank ones, while the parent receives only trimmed texts
 * that aren't empty. Each edit passes through change, which updates both.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useId, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'

interface ReferenceListEditorProps {
  label: string
  value: readonly string[]
  onChange: (references: string[]) => void
  placeholder?: string
}

/**
 * Leaves at least one box to type in, even after the last one is removed.
 */
const referenceRows = (value: readonly string[]) => (value.length > 0 ? value : [''])

/** Edits a list of file names, each in a box of its own. Empty boxes are not stored. */
export function ReferenceListEditor(props: ReferenceListEditorProps) {
  const { label, value, onChange, placeholder = 'Reference path' } = props
  const headingId = useId()
  // Compared as text, so a new array with the same contents doesn't count as a change.
  const meaning = JSON.stringify(value)
  const [{ rows, of }, setRows] = useState({ rows: referenceRows(value), of: meaning })
  // If the value was changed from outside, the boxes are filled anew during rendering. The
  // condition is false afterwards, which prevents an endless loop.
  if (of !== meaning) setRows({ rows: referenceRows(value), of: meaning })

  const change = (next: readonly string[]) => {
    const references = next.map(row => row.trim()).filter(Boolean)
    // Records the list that the parent is about to hand back, so the check above doesn't discard
    // blank boxes. After Add on ["a"], the boxes are "a" and "", but the stored list is still
    // ["a"].
    setRows({ rows: referenceRows(next), of: JSON.stringify(references) })
    onChange(references)
  }
  return (
    <section aria-labelledby={headingId} className="tm-list">
      <header>
        <h3 id={headingId}>{label}</h3>
        <Button size="small" aria-label={`Add to ${label}`} onClick={() => change([...rows, ''])}>
          <Plus aria-hidden />
          Add
        </Button>
      </header>
      <ul className="grid gap-2">
        {rows.map((row, index) => (
          <li key={index} className="flex gap-2">
            <Input
              aria-label={`${label} ${index + 1}`}
              placeholder={placeholder}
              value={row}
              onChange={typed => change(rows.with(index, typed))}
            />
            <IconButton label={`Remove ${row || 'empty row'}`} onClick={() => change(rows.toSpliced(index, 1))}>
              <Trash2 aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
    </section>
  )
}

/** Makes a form row with this editor, for a field with a list of names. */
export const referenceList = <Field extends string>(field: Field, label: string, placeholder: string) =>
  function ReferenceList<R extends Readonly<Record<Field, readonly string[]>>>({ record, onChange }: OwnRowProps<R>) {
    return (
      <ReferenceListEditor
        label={label}
        placeholder={placeholder}
        value={record[field]}
        onChange={references => onChange(now => ({ ...now, [field]: references }))}
      />
    )
  }
