/*
 * Draws a record as a grid of controls from a list of row descriptions. FieldsForm leaves out the
 * rows that don't apply and gives the others to FormRow, which tells the kind of a row by the key
 * it has and returns to FieldsForm for nested rows. The record and its issues go down; edits come
 * up through `onChange` as functions from the old record to the new one, so the caller holds the
 * state.
 */
import { memo, useCallback } from 'react'
import type { Finding } from '#ui/records/finding.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { classes } from '../classes.ts'
import { AdvancedSettings } from './AdvancedSettings.tsx'
import { Field } from './Field.tsx'
import { FieldHelp } from './FieldHelp.tsx'
import { type AnyFieldRow, type AnyRow, type ChangeRecord, type Fields, resolve, type FormRows } from './fieldRows.ts'
import { holdsField } from './holdsField.ts'
import { issuesWithin } from './issuesWithin.ts'
import { RecordField, type RowWords } from './RecordField.tsx'
import { RecordList } from './RecordList.tsx'

interface FormProps<R> {
  record: R
  onChange: ChangeRecord<R>
  isExpert: boolean
  /** What the checks found in the record. Each error is shown under the field that it names. */
  issues: readonly Finding[]
  /** The type of the stored records that suggestions are taken from. */
  entityType: string
}

export type RecordFormProps<R> = FormProps<R> & { rows: FormRows<R> }

/** The props without the record's type: it has been checked where the rows were written. */
export type FieldsFormProps = FormProps<Fields> & { rows: readonly AnyRow[] }

/** The form that a list of rows describes. */
export const RecordForm = <R extends object>(props: RecordFormProps<R>) => (
  <FieldsForm {...(props as unknown as FieldsFormProps)} />
)

/**
 * Resolves the texts that may depend on the record. RecordTable also calls this with an empty
 * record for its headings, so a label must cope with fields that are absent.
 */
export function wordsOf(row: AnyFieldRow, record: Fields): RowWords {
  return {
    label: resolve(row.label, record),
    note: resolve(row.note, record),
    placeholder: 'placeholder' in row ? resolve(row.placeholder, record) : undefined,
    options: 'options' in row ? resolve(row.options, record) : NO_OPTIONS,
  }
}

/**
 * One shared array: a new `[]` at each render would count as a changed prop and make the memoized
 * RecordField render again.
 */
const NO_OPTIONS: RowWords['options'] = []

export const FieldsForm = memo(function FieldsForm({ rows, ...form }: FieldsFormProps) {
  const { record, isExpert } = form
  // Names the audience whose rows are left out: an expert doesn't get rows with `only:
  // 'beginner'`. A row without `only` or `when` is shown, as `undefined` is neither of these names
  // nor `false`. The key is the place among all rows, hidden ones included, so a row that appears
  // doesn't shift the state of those below.
  const hidden = isExpert ? 'beginner' : 'expert'
  return (
    <div className="form-grid">
      {rows.map((row, index) =>
        row.only === hidden || row.when?.(record) === false ? null : <FormRow key={index} row={row} form={form} />,
      )}
    </div>
  )
})

/**
 * The first key that matches decides, and what passes every check is a plain field. A new kind of
 * row needs its check above that point.
 */
function FormRow({ row, form }: { row: AnyRow; form: FormProps<Fields> }) {
  const { record, onChange, isExpert, issues, entityType } = form
  if ('component' in row)
    return <row.component record={record} onChange={onChange} isExpert={isExpert} issues={issues} />
  // Folds and groups only arrange rows: these edit the same record, so `form` goes on unchanged.
  // An error inside the fold is passed on as `hasFault`, since its field may be out of sight.
  if ('fold' in row)
    return (
      <div className="col-span-full">
        <AdvancedSettings
          label={resolve(row.fold, record)}
          defaultOpen={row.isOpen}
          hasFault={issues.some(({ severity, field = '' }) => severity === 'error' && holdsField(row.rows, field))}
        >
          <FieldsForm rows={row.rows} {...form} />
        </AdvancedSettings>
      </div>
    )
  if ('group' in row)
    return (
      <fieldset className="tm-group" data-dense={row.isDense}>
        <legend>{resolve(row.group, record)}</legend>
        {row.note && <p>{resolve(row.note, record)}</p>}
        <FieldsForm rows={row.rows} {...form} />
      </fieldset>
    )
  if ('inner' in row) return <InnerForm rows={row.rows} field={row.inner} form={form} />
  if ('list' in row) return <RecordList row={row} {...form} />
  if ('shows' in row)
    return (
      <div className={classes(row.wide && 'col-span-full')}>
        <Field
          label={resolve(row.label, record)}
          note={resolve(row.note, record)}
          help={row.help && <FieldHelp content={row.help} examples={row.examples} />}
        >
          <output className="tm-shown">{row.shows(record)}</output>
        </Field>
      </div>
    )
  // Takes the first message whose field name matches exactly: an issue for `size.width` isn't
  // shown at a row for `size`.
  const saidOf = (wanted: Finding['severity']) =>
    issues.find(({ severity, field }) => severity === wanted && field === row.field)?.message
  return (
    <RecordField
      row={row}
      {...wordsOf(row, record)}
      value={record[row.field]}
      error={saidOf('error')}
      warning={saidOf('warning')}
      onChange={onChange}
      entityType={entityType}
    />
  )
}

/** The rows of a record inside the record, in the same grid as the others. */
function InnerForm({ rows, field, form }: { rows: readonly AnyRow[]; field: string; form: FormProps<Fields> }) {
  const { onChange } = form
  // Turns an update of the inner record into one of the outer record. For the field `size`,
  // `update` gets the fields of `now.size`, and its result replaces `size` in a copy. It reads
  // `now`, not the rendered record, so that an edit made just before isn't lost.
  const change = useCallback<ChangeRecord<Fields>>(
    update => onChange(now => ({ ...now, [field]: update(fieldsOf(now[field])) })),
    [onChange, field],
  )
  return (
    <div className="tm-inner">
      <FieldsForm
        rows={rows}
        {...form}
        record={fieldsOf(form.record[field])}
        onChange={change}
        issues={issuesWithin(form.issues, `${field}.`)}
      />
    </div>
  )
}
