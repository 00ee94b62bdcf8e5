/*
 * Decides whether a record matches a text and turns it into a hit, for both the quick and the full
 * search.
 */
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { descriptionOf, namedRecord, nameOf } from '#ui/records/recordNames.ts'
import type { SearchResult, SearchedType } from './searchHit.ts'

/** Whether a record's names or its description contain the text. Blanks at the text's ends count too. */
export function recordMatches(entityType: SearchedType, record: object, text: string): boolean {
  const { name, displayName } = namedRecord(entityType, record)
  // The blanks between the parts let " ore" match the start of the display name "Ore". An empty
  // text matches every record.
  const words = `${name} ${displayName} ${textOf(fieldsOf(record).description)}`
  return words.toLowerCase().includes(text.toLowerCase())
}

export function recordHit(entityType: SearchedType, record: { readonly id: string }): SearchResult {
  const fields = fieldsOf(record)
  return {
    id: record.id,
    entityType,
    displayName: nameOf(record),
    description: descriptionOf(record),
    createdBy: textOf(fields.created_by),
    created_date: textOf(fields.created_date),
    updated_date: textOf(fields.updated_date),
  }
}
