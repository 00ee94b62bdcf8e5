import type { ComponentType, ReactNode } from 'react'
import { textOf } from '#ui/records/looseValue.ts'
import { Field } from './Field.tsx'
import { fieldOfKey, humanizeFieldKey } from './fieldOfKey.ts'
import { RowControl } from './RowControl.tsx'

export const FIELD_MODE = { READONLY: 'readonly', EDITABLE: 'editable', ADVANCED: 'advanced' } as const

export type FieldMode = (typeof FIELD_MODE)[keyof typeof FIELD_MODE]

interface FieldInputProps {
  /** The definition field. It decides what the value is edited with. */
  fieldKey: string
  label?: string
  value: unknown
  /** An emptied number is an empty text. */
  onChange: (value: unknown) => void
  mode?: FieldMode
  description?: ReactNode
  error?: string | undefined
  placeholder?: string
  /** The values to choose from, where the key alone doesn't tell them. */
  options?: readonly string[] | null
  /** Stands beside a text box and fills it. */
  picker?: ComponentType<{ onPick: (value: string) => void }> | undefined
}

const MARKS = {
  readonly: { text: 'locked', title: 'Shown, and not changed here.' },
  editable: undefined,
  advanced: { text: 'advanced', title: 'Most people never need this field.' },
} as const

/** One field of a definition by its key, for forms that are no record's own: there, rows say more. */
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
