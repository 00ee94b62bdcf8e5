import { memo, useState } from 'react'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { Field } from './Field.tsx'
import { FieldHelp } from './FieldHelp.tsx'
import type { ValueRow } from './fieldRows.ts'
import { Input } from './Input.tsx'
import { NumberInput } from './NumberInput.tsx'
import { Select } from './Select.tsx'
import { SuggestValueButton } from './SuggestValueButton.tsx'
import { Textarea } from './Textarea.tsx'

interface RecordFieldProps {
  row: ValueRow
  value: unknown
  error: string | undefined
  onChange: (update: <R extends object>(now: R) => R) => void
  entityType: string
}

/** One row of a form. It is drawn again only when its own value changes, so that long forms stay quick. */
export const RecordField = memo(function RecordField({ row, value, error, onChange, entityType }: RecordFieldProps) {
  const [hasFocus, setFocus] = useState(false)
  const store = (next: unknown) => onChange(now => ({ ...now, [row.field]: next }))

  // Tab goes from field to field; the buttons beside a label are reached from their field by Shift+Tab.
  const tabIndex = hasFocus ? 0 : -1
  return (
    <div
      className={row.control === 'lines' ? 'col-span-full' : undefined}
      onFocus={() => setFocus(true)}
      onBlur={event => setFocus(event.currentTarget.contains(event.relatedTarget))}
    >
      <Field
        label={row.label}
        note={row.note}
        // A box that is still to be filled is no fault yet.
        error={textOf(value) ? error : undefined}
        help={
          <>
            {row.help && <FieldHelp content={row.help} examples={row.examples} tabIndex={tabIndex} />}
            {row.suggest && (
              <SuggestValueButton
                fieldName={row.field}
                entityType={entityType}
                currentValue={value}
                onSuggest={store}
                tabIndex={tabIndex}
              />
            )}
          </>
        }
      >
        <Control row={row} value={value} onChange={store} />
      </Field>
    </div>
  )
})

interface ControlProps {
  row: ValueRow
  value: unknown
  onChange: (value: string | number) => void
}

function Control({ row, value, onChange }: ControlProps) {
  switch (row.control) {
    case 'text':
      return (
        <div className="flex flex-wrap gap-2">
          <Input value={textOf(value)} placeholder={row.placeholder} className="flex-1 basis-40" onChange={onChange} />
          {row.picker && <row.picker onPick={onChange} />}
        </div>
      )
    case 'lines':
      return <Textarea value={textOf(value)} placeholder={row.placeholder} onChange={onChange} />
    case 'number':
      return (
        <NumberInput
          value={toNumberOr(value, 0)}
          whole={row.whole}
          emptyAs={row.emptyAs}
          onChange={onChange}
          {...(row.step && { step: row.step })}
        />
      )
    case 'choice':
      return (
        <Select
          value={textOf(value)}
          options={row.options}
          placeholder={row.placeholder}
          onChange={chosen => onChange(chosen === row.none ? '' : chosen)}
        />
      )
  }
}
