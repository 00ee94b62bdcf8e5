import { type ReactNode, memo, useRef, useState } from 'react'
import { classes } from '../classes.ts'
import { useFieldFault } from './emptyFields.ts'
import { Field } from './Field.tsx'
import { FieldContext } from './fieldControl.ts'
import { FieldHelp } from './FieldHelp.tsx'
import type { AnyFieldRow, ChangeRecord, Fields } from './fieldRows.ts'
import { RowControl } from './RowControl.tsx'
import type { SelectOption } from './Select.tsx'
import { SuggestValueButton } from './SuggestValueButton.tsx'
import { typeInto } from './typeInto.ts'

/** The texts of a form row, resolved for the record. */
export interface RowWords {
  label: string
  note: ReactNode
  placeholder: string | undefined
  options: readonly SelectOption<string>[]
}

interface RecordFieldProps extends RowWords {
  row: AnyFieldRow
  value: unknown
  error: string | undefined
  warning?: string | undefined
  onChange: ChangeRecord<Fields>
  entityType: string
  /** Whether it is shown in a table, where the column's heading names the field. */
  isCell?: boolean
}

const NO_FAULT = {}

const NOTE_ONLY = 'A note for yourself: no file of the server has it.'

/** One field of a form. It renders again only when its own props change, so that long forms stay quick. */
export const RecordField = memo(function RecordField(props: RecordFieldProps) {
  const { row, label, note, value, error, onChange, entityType, isCell } = props
  const [hasFocus, setFocus] = useState(false)
  const area = useRef<HTMLDivElement>(null)
  const store = (next: unknown) =>
    onChange(before => {
      const now = { ...before, [row.field]: next }
      return row.sets ? { ...now, ...row.sets(now, before) } : now
    })

  const control = <RowControl {...props} onChange={store} />
  const fault = useFieldFault(value, error)
  if (isCell)
    return <FieldContext value={fault ? { 'aria-invalid': true, title: fault } : NO_FAULT}>{control}</FieldContext>

  // Tab moves from field to field; Shift+Tab in a field reaches the buttons beside its label.
  const tabIndex = hasFocus ? 0 : -1
  const isWide = row.wide ?? (row.control === 'lines' || row.control === 'tokens')
  return (
    <div
      ref={area}
      className={classes(isWide && 'col-span-full')}
      onFocus={() => setFocus(true)}
      onBlur={event => setFocus(event.currentTarget.contains(event.relatedTarget))}
    >
      <Field
        label={label}
        mark={row.isNote && { text: 'note', title: NOTE_ONLY }}
        note={note}
        error={fault}
        warning={props.warning}
        help={
          <>
            {row.help && <FieldHelp content={row.help} examples={row.examples} tabIndex={tabIndex} />}
            {row.suggest && (
              <SuggestValueButton
                fieldName={row.field}
                entityType={entityType}
                currentValue={value}
                onSuggest={suggested => typeInto(area.current, suggested) || store(suggested)}
                tabIndex={tabIndex}
              />
            )}
          </>
        }
      >
        {control}
      </Field>
    </div>
  )
})
