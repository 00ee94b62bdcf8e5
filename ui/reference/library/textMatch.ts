import { textOf } from '#ui/records/looseValue.ts'

/** Texts as one that a search can look into. What is typed never holds the line break between them. */
export const searchTextOf = (...fields: readonly unknown[]): string => fields.map(textOf).join('\n').toLowerCase()

/** Whether a lowered text holds what somebody typed. Nothing typed is in every text. */
export function textMatcher(search: string): (text: string) => boolean {
  const wanted = search.trim().toLowerCase()
  return text => text.includes(wanted)
}
