/*
 * Picks the records of a library that contain the search text and sorts them into a new array, so
 * the caller's array keeps its order.
 */
import { collator } from '#ui/records/collation.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { newestFirst } from '#ui/records/newestFirst.ts'
import { nameOf } from '#ui/records/recordNames.ts'

export type LibraryOrder = 'newest' | 'name'

const NAMING_FIELDS = ['displayName', 'name', 'DisplayName', 'Name', 'powerPath', 'description', 'displayHelp'] as const

/**
 * Joins the fields into one lowercase text, so a match may run across two neighbouring fields.
 */
const wordsOf = (record: object) => {
  const fields = fieldsOf(record)
  return NAMING_FIELDS.map(field => textOf(fields[field]))
    .join(' ')
    .toLowerCase()
}

/** Returns the records that match a search, in order. Older records may have no date; they come last. */
export function listInLibrary<R extends { updated_date: string }>(
  records: readonly R[],
  search: string,
  order: LibraryOrder,
): R[] {
  // A blank search becomes empty and matches every record.
  const wanted = search.trim().toLowerCase()
  const found = records.filter(record => wordsOf(record).includes(wanted))
  return order === 'name'
    ? found.toSorted((one, other) => collator.compare(nameOf(one), nameOf(other)))
    : newestFirst(found, record => record.updated_date)
}
