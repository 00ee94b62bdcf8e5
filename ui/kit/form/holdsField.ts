import type { AnyRow } from './fieldRows.ts'

/** Whether the field of that path is edited in one of the rows. */
export const holdsField = (rows: readonly AnyRow[], path: string): boolean =>
  rows.some(row => {
    if ('field' in row) return row.field === path
    if ('component' in row) return row.edits?.includes(path) ?? false
    if ('list' in row) return path === row.list || path.startsWith(`${row.list}[`)
    if ('inner' in row)
      return path.startsWith(`${row.inner}.`) && holdsField(row.rows, path.slice(row.inner.length + 1))
    return 'rows' in row && holdsField(row.rows, path)
  })
