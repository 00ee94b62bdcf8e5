import { type ReactNode, memo, useState } from 'react'
import { textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { classes } from '../classes.ts'
import { Field } from './Field.tsx'
import { FieldHelp } from './FieldHelp.tsx'
import type { AnyFieldRow, ChangeRecord, Fields } from './fieldRows.ts'
import { Input } from './Input.tsx'
import { NumberInput } from './NumberInput.tsx'
import { PickInput } from './PickInput.tsx'
import { Select, type SelectOption } from './Select.tsx'
import { SuggestValueButton } from './SuggestValueButton.tsx'
import { Switch } from './Switch.tsx'
import { Textarea } from './Textarea.tsx'
import { TokensInput } from './TokensInput.tsx'

/** The words of a row as they read for the record. */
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
  onChange: ChangeRecord<Fields>
  entityType: string
  /** In a table the column's head says what the field is. */
  isCell?: boolean
}

const NOTE_ONLY = 'A note for yourself: no file of the server has it.'

/** One field of a form. It is drawn again only when something of its own changes, so that long forms stay quick. */
export const RecordField = memo(function RecordField(props: RecordFieldProps) {
  const { row, label, note, value, error, onChange, entityType, isCell } = props
  const [hasFocus, setFocus] = useState(false)
  const store = (next: unknown) =>
    onChange(before => {
      const now = { ...before, [row.field]: next }
      return row.sets ? { ...now, ...row.sets(now, before) } : now
    })

  const control = <Control {...props} onChange={store} />
  if (isCell) return control

  // Tab goes from field to field; the buttons beside a label are reached from their field by Shift+Tab.
  const tabIndex = hasFocus ? 0 : -1
  const isWide = row.wide ?? (row.control === 'lines' || row.control === 'tokens')
  return (
    <div
      className={classes(isWide && 'col-span-full')}
      onFocus={() => setFocus(true)}
      onBlur={event => setFocus(event.currentTarget.contains(event.relatedTarget))}
    >
      <Field
        label={label}
        mark={row.isNote && { text: 'note', title: NOTE_ONLY }}
        note={note}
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
        {control}
      </Field>
    </div>
  )
})

type ControlProps = Omit<RecordFieldProps, 'onChange'> & { onChange: (value: unknown) => void }

const tokensOf = (value: unknown): string[] =>
  Array.isArray(value)
    ? value.map(textOf)
    : textOf(value)
        .split(',')
        .map(token => token.trim())
        .filter(Boolean)

function Control({ row, label, value, options, placeholder, onChange, isCell }: ControlProps) {
  const cell = isCell ? { 'aria-label': label } : {}
  switch (row.control) {
    case 'text': {
      const input = <Input value={textOf(value)} placeholder={placeholder} onChange={onChange} {...cell} />
      if (!row.picker) return input
      return (
        <div className="flex flex-wrap gap-2 *:first:flex-1 *:first:basis-40">
          {input}
          <row.picker onPick={onChange} />
        </div>
      )
    }
    case 'lines':
      return <Textarea value={textOf(value)} placeholder={placeholder} onChange={onChange} {...cell} />
    case 'number':
      return (
        <NumberInput
          value={row.emptyAs === null ? toNumberOr(value, null) : toNumberOr(value, 0)}
          whole={row.whole}
          emptyAs={row.emptyAs}
          placeholder={placeholder}
          onChange={onChange}
          {...(row.step && { step: row.step })}
          {...cell}
        />
      )
    case 'choice':
      return (
        <Select
          value={textOf(value)}
          options={options}
          placeholder={placeholder}
          onChange={chosen => onChange(chosen === row.none ? '' : chosen)}
          {...cell}
        />
      )
    case 'pick':
      return (
        <PickInput value={textOf(value)} options={options} placeholder={placeholder} onChange={onChange} {...cell} />
      )
    case 'switch':
      return <Switch checked={value === true} onChange={onChange} {...cell} />
    case 'tokens':
      return (
        <TokensInput
          value={tokensOf(value)}
          options={options}
          most={row.most}
          placeholder={placeholder}
          onChange={tokens => onChange(Array.isArray(value) ? tokens : tokens.join(', '))}
        />
      )
  }
}
