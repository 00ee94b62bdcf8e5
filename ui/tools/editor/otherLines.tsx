import { coerceDefValue } from '#ui/defs/text/defFields.ts'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { KeyValueFieldsEditor } from '#ui/kit/form/KeyValueFieldsEditor.tsx'
import type { DefFields } from '#ui/records/defValue.ts'

/** Makes the component of a form row for the definition lines that no other row edits. */
export const otherLines = (label: string, isElsewhere: (key: string) => boolean) =>
  function OtherLines({ record, onChange }: OwnRowProps<DefFields>) {
    const split = (fields: DefFields, wanted: boolean) =>
      Object.fromEntries(Object.entries(fields).filter(([key]) => isElsewhere(key) === wanted))
    return (
      <KeyValueFieldsEditor
        label={label}
        read={coerceDefValue}
        value={split(record, false)}
        onChange={lines => onChange(now => ({ ...split(now, true), ...lines }))}
      />
    )
  }
