import type { Finding } from '#ui/records/finding.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { AdvancedSettings } from './AdvancedSettings.tsx'
import type { ChangeRecord, FormRows } from './fieldRows.ts'
import { RecordField } from './RecordField.tsx'

interface RecordFormProps<R> {
  rows: FormRows<R>
  record: R
  onChange: ChangeRecord<R>
  isExpert: boolean
  /** What the checks say of the record. Each error stands under the field that it names. */
  issues: readonly Finding[]
  /** Whose stored records the suggestions come from. */
  entityType: string
}

/** Shows any list of form rows. */
export function RecordForm<R extends object>({ rows, ...form }: RecordFormProps<R>) {
  const { record, onChange, isExpert, issues, entityType } = form
  const values = fieldsOf(record)
  const hidden = isExpert ? 'beginner' : 'expert'

  return (
    <div className="form-grid">
      {rows.map((row, index) => {
        if (row.only === hidden) return null
        if ('component' in row) return <row.component key={index} record={record} onChange={onChange} />
        if ('fold' in row)
          return (
            <div key={index} className="col-span-full">
              <AdvancedSettings label={row.fold}>
                <RecordForm rows={row.rows} {...form} />
              </AdvancedSettings>
            </div>
          )
        return (
          <RecordField
            key={index}
            row={row}
            value={values[row.field]}
            error={issues.find(({ severity, field }) => severity === 'error' && field === row.field)?.message}
            onChange={onChange}
            entityType={entityType}
          />
        )
      })}
    </div>
  )
}
