import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { KeyValueFieldsEditor } from '#ui/kit/form/KeyValueFieldsEditor.tsx'
import { type IncarnateFields, coerceFieldValue } from '#ui/records/incarnates/incarnateFields.ts'

/** Makes a form row for a field that holds any lines of a definition, as keys and values. */
export const fieldMap = <Field extends string>(field: Field, label: string, key = 'Field', value = 'Value') =>
  function FieldMap<R extends Readonly<Record<Field, IncarnateFields>>>({ record, onChange }: OwnRowProps<R>) {
    return (
      <KeyValueFieldsEditor
        label={label}
        keyPlaceholder={key}
        valuePlaceholder={value}
        value={record[field]}
        read={coerceFieldValue}
        onChange={fields => onChange(now => ({ ...now, [field]: fields }))}
        note="Values auto-coerce booleans and numbers. JSON objects/arrays are accepted."
      />
    )
  }
