import type { ComponentType, ReactNode } from 'react'
import { textOf } from '#ui/records/looseValue.ts'
import { Field } from './Field.tsx'
import { fieldOfKey, humanizeFieldKey } from './fieldOfKey.ts'
import { RowControl } from './RowControl.tsx'

export const FIELD_MODE = { READONLY: 'readonly', EDITABLE: 'editable', ADVANCED: 'advanced' } as const

export type FieldMode = (typeof FIELD_MODE)[keyof typeof FIELD_MODE]

interface FieldInputProps {
  /** The key of the definition field, which decides the control. */
  fieldKey: string
  label?: string
  value: unknown
  /** Gets an empty text when a number is emptied. */
  onChange: (value: unknown) => void
  mode?: FieldMode
  description?: ReactNode
  error?: string | undefined
  placeholder?: string
  /** The values to choose from, where the key alone doesn't tell them. */
  options?: readonly string[] | null
  /** Shown beside a text box, which it fills. */
  picker?: ComponentType<{ onPick: (value: string) => void }> | undefined
}

const MARKS = {
  readonly: { text: 'locked', title: 'Shown, and not changed here.' },
  editable: undefined,
  advanced: { text: 'advanced', title: 'Most people never need this field.' },
} as const

/** Edits one definition field by its key, for forms without a record; those of records use form rows. */
export function FieldInput({
  fieldKey,
  label = fieldKey,
  value,
  onChange,
  mode = 'editable',
  ...words
}: FieldInputProps) {
  const { description, error, placeholder, options, picker } = words
  const plain = fieldOfKey(fieldKey, options)
  const row = plain.control === 'text' && picker ? { ...plain, picker } : plain
  const field = { label, mark: MARKS[mode], note: description, error }
  if (mode === 'readonly')
    return (
      <Field {...field}>
        <output className="tm-shown font-mono">{textOf(value) || '<empty>'}</output>
      </Field>
    )
  return (
    <Field {...field} className={mode === 'advanced' ? 'tm-field-advanced' : undefined}>
      <RowControl
        row={row}
        label={label}
        value={value}
        options={'options' in row && typeof row.options !== 'function' ? row.options : []}
        placeholder={placeholder ?? (row.control === 'tokens' ? `Add ${humanizeFieldKey(fieldKey)}…` : undefined)}
        onChange={next => onChange(next ?? '')}
      />
    </Field>
  )
}
