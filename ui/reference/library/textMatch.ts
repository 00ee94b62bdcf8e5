import { textOf } from '#ui/records/looseValue.ts'

/**
 * Joins texts to one that can be searched. The line breaks between them can't be typed, so no match spans two texts.
 */
export const searchTextOf = (...fields: readonly unknown[]): string => fields.map(textOf).join('\n').toLowerCase()

/**
 * Returns a function that tells whether a text in small letters contains the search. An empty search matches every
 * text.
 */
export function textMatcher(search: string): (text: string) => boolean {
  const wanted = search.trim().toLowerCase()
  return text => text.includes(wanted)
}
