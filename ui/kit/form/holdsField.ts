/*
 * Tells whether some row edits the field at a path, going down into nested rows until one matches.
 */
import type { AnyRow } from './fieldRows.ts'

const isWithin = (path: string, field: string) =>
  path === field || path.startsWith(`${field}.`) || path.startsWith(`${field}[`)

/** Whether the field of that path is edited in one of the rows. */
export const holdsField = (rows: readonly AnyRow[], path: string): boolean =>
  rows.some(row => {
    if ('field' in row) return row.field === path
    if ('component' in row) return row.edits?.some(field => isWithin(path, field)) ?? false
    if ('list' in row) return isWithin(path, row.list)
    // Rows in here name their fields from the inner record: with `inner` "at", the path "at.x" is
    // looked up as "x".
    if ('inner' in row)
      return path.startsWith(`${row.inner}.`) && holdsField(row.rows, path.slice(row.inner.length + 1))
    return 'rows' in row && holdsField(row.rows, path)
  })
