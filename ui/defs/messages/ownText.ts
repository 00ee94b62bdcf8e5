import { textOf } from '#ui/records/looseValue.ts'
import { isMessageKey, resolveDisplayText } from '#ui/records/messageKeys.ts'
import type { DisplayTriple } from './storedMessageKey.ts'

/** The first value that is a text for players, not a key. */
export const firstText = (...values: unknown[]): string | undefined =>
  values.map(value => textOf(value).trim()).find(text => text !== '' && !isMessageKey(text))

/** What the page shows for a record whose files hold no text but keys. */
export const textFromNames = (name: unknown, path: unknown): string =>
  resolveDisplayText({ internalName: name, referencePath: path, fallback: name })

/** The text that somebody gave a display field: no key, and not what the page makes from the names. */
export function ownText<Field extends string>(
  record: DisplayTriple<Field> & { readonly name?: string | null },
  field: Field,
  path: unknown,
): string | undefined {
  // A record that was renamed still has the path, and the text, that it had before.
  const fromNames = [textFromNames(record.name, path), textFromNames('', path)]
  const values = [record[`${field}Raw` as const], record[field]]
  return firstText(...values.filter(value => !fromNames.includes(textOf(value))))
}
