/*
 * Draws a list of records as a table, with a line for each record and a column for each row that
 * has a control. The cells are RecordFields, whose edits travel through itemChanger to the record
 * that holds the list. The caller keeps the records, their keys and the mark for a new one.
 */
import { Trash2 } from 'lucide-react'
import { IconButton } from '../IconButton.tsx'
import type { AnyFieldRow, AnyListRows, AnyRow, Fields } from './fieldRows.ts'
import { RecordField } from './RecordField.tsx'
import { type FieldsFormProps, wordsOf } from './RecordForm.tsx'
import { selectFirstField } from './selectFirstField.ts'
import { itemChanger } from './useRecordItems.ts'

type RecordTableProps = Omit<FieldsFormProps, 'rows'> & {
  row: AnyListRows
  items: readonly Fields[]
  keys: readonly number[]
  /** The key of a record that has just been added. */
  added: number | undefined
  /**
   * Takes the place in `items`, not the key.
   */
  onRemove: (index: number) => void
}

/**
 * Folds, groups and other rows without a `control` get no column.
 */
const isColumn = (row: AnyRow): row is AnyFieldRow => 'control' in row

/** Shows small records as the rows of a table. */
export function RecordTable({ row, items, keys, added, onRemove, onChange, entityType, issues }: RecordTableProps) {
  const columns = row.rows.filter(isColumn)
  // Without records there are no headings either; RecordsBelow shows the list's note instead.
  if (items.length === 0) return null
  // A heading serves all records, so its label is resolved without one, while the cells resolve
  // their words for their own record. Errors are matched by full name: the field `name` of the
  // second record in `ports` is `ports[1].name`.
  return (
    <table className="tm-table">
      <thead>
        <tr>
          {columns.map(column => (
            <th key={column.field} scope="col" data-control={column.control}>
              {wordsOf(column, {}).label}
            </th>
          ))}
          <td />
        </tr>
      </thead>
      <tbody>
        {items.map((item, index) => (
          <tr key={keys[index]} ref={keys[index] === added ? selectFirstField : undefined}>
            {columns.map(column => (
              <td key={column.field}>
                <RecordField
                  row={column}
                  {...wordsOf(column, item)}
                  value={item[column.field]}
                  error={
                    issues.find(
                      ({ severity, field }) =>
                        severity === 'error' && field === `${row.list}[${index}].${column.field}`,
                    )?.message
                  }
                  onChange={itemChanger(onChange, row.list, index)}
                  entityType={entityType}
                  isCell
                />
              </td>
            ))}
            <td>
              <IconButton label={`Remove ${row.itemLabel} ${index + 1}`} size="small" onClick={() => onRemove(index)}>
                <Trash2 aria-hidden />
              </IconButton>
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  )
}
