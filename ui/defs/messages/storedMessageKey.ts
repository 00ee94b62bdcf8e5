import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey, isPStringKey } from '#ui/records/messageKeys.ts'
import { isCopySeed, type ReferenceSeed } from '#ui/records/referenceSeed.ts'

/** What a record says about where it came from. */
export interface Origin {
  readonly name?: string | null
  readonly _isClonedOrRenamed?: boolean | null
  readonly extras?: { readonly referenceSeed?: Loose<ReferenceSeed> | null } | null
}

/** The three forms in which a record holds one display field. */
export type DisplayTriple<Field extends string> = {
  readonly [F in Field | `${Field}Raw` | `${Field}Key`]?: string | null
}

/** Whether a record is a copy. It gets message keys of its own, so that it doesn't change the texts of its source. */
export function isClonedOrRenamed(record: Origin): boolean {
  if (record._isClonedOrRenamed === true) return true
  const seed = record.extras?.referenceSeed
  if (!seed) return false
  if (isCopySeed(seed)) return true
  const source = textOf(seed.sourceInternalName).trim() || textOf(seed.originalName).trim()
  const name = textOf(record.name).trim()
  return source !== '' && name !== '' && source !== name
}

/** The stock message key that a record may go on using for a display field; empty when it needs a new one. */
export function reusableMessageKey<Field extends string>(record: Origin & DisplayTriple<Field>, field: Field): string {
  const key = [record[`${field}Key` as const], record[`${field}Raw` as const], record[field]]
    .map(value => textOf(value).trim())
    .find(isPStringKey)
  return key === undefined || isClonedOrRenamed(record) ? '' : key
}

export const chooseMessageKey = <Field extends string>(
  record: Origin & DisplayTriple<Field>,
  field: Field,
  first: string,
  second: string,
  kind: string,
): string => reusableMessageKey(record, field) || buildMessageKey(first, second, kind)
