import { textOf } from '#ui/records/looseValue.ts'
import type { RecordHit, SearchedType } from './searchHit.ts'

/** What finding and listing read of a record. Salvage and recipes spell their names as the game's text does. */
export interface NamedRecord {
  readonly id: string
  readonly name?: unknown
  readonly Name?: unknown
  readonly displayName?: unknown
  readonly DisplayName?: unknown
  readonly description?: unknown
  readonly created_by?: unknown
  readonly created_date?: unknown
  readonly updated_date?: unknown
}

const nameOf = (record: NamedRecord) => textOf(record.name) || textOf(record.Name)
const displayNameOf = (record: NamedRecord) => textOf(record.displayName) || textOf(record.DisplayName)

/** What a list calls a record. */
export const titleOf = (record: NamedRecord) => displayNameOf(record) || nameOf(record)

/** Whether a record's names or description contain the text as it was typed, blanks included. */
export const recordMatches = (record: NamedRecord, text: string) =>
  [nameOf(record), displayNameOf(record), textOf(record.description)]
    .join(' ')
    .toLowerCase()
    .includes(text.toLowerCase())

export const recordHit = (entityType: SearchedType, record: NamedRecord): RecordHit => ({
  id: record.id,
  entityType,
  displayName: titleOf(record),
  description: textOf(record.description),
  createdBy: textOf(record.created_by),
  created_date: textOf(record.created_date),
  updated_date: textOf(record.updated_date),
})
