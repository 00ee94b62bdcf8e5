import { textOf } from '#ui/records/looseValue.ts'
import { isMessageKey, resolveDisplayText } from '#ui/records/messageKeys.ts'
import type { DisplayTriple } from './storedMessageKey.ts'

/** The first value that is a text for players, not a key. */
export const firstText = (...values: unknown[]): string | undefined =>
  values.map(value => textOf(value).trim()).find(text => text !== '' && !isMessageKey(text))

/** The text that the page shows for a record that has only message keys, made from its names. */
export const textFromNames = (name: unknown, path: unknown): string =>
  resolveDisplayText({ internalName: name, referencePath: path, fallback: name })

/** The text that a user wrote for a display field: no message key, and no text that the page made from the names. */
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
