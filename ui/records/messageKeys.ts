import { sanitizeIdentifier } from './identifier.ts'
import { textOf } from './looseValue.ts'

/** Whether a text is a key into the game's own string tables, such as P1664484399. */
export const isPStringKey = (value: unknown): boolean => /^P\d{6,}$/i.test(textOf(value).trim())

export const isDisplayTextKey = isPStringKey

/** Whether a text is a message key: one of the game, or one that Tessmark or a server's owner has made. */
export const isMessageKey = (value: unknown): boolean => /^P(?:\d{6,}|_\w+)$/i.test(textOf(value).trim())

/** `Blaster_Ranged.Archery.Snap_Shot` becomes "Snap Shot". */
export function humanizeInternalName(name: unknown): string {
  const path = textOf(name).trim()
  const segment = path.split('.').findLast(part => part !== '') ?? path
  return segment
    .replace(/([a-z0-9])(?=[A-Z])/g, '$1 ')
    .replace(/[\s_./-]+/g, ' ')
    .trim()
    .replace(/(?<![\p{L}\d])\p{Ll}/gu, letter => letter.toUpperCase())
}

export interface DisplaySource {
  displayValue?: unknown
  internalName?: unknown
  referencePath?: unknown
  fallback?: unknown
}

/**
 * Returns the text that a page shows for a display field. If the file has only a key, the text is made from the
 * record's names.
 */
export function resolveDisplayText({ displayValue, internalName, referencePath, fallback }: DisplaySource): string {
  const text = textOf(displayValue).trim()
  if (text && !isPStringKey(text)) return text
  return humanizeInternalName(internalName) || humanizeInternalName(referencePath) || textOf(fallback).trim()
}

/** Makes the message key for a text that Tessmark writes to a string table. */
export const buildMessageKey = (first: unknown, second: unknown, kind: unknown): string =>
  `P_${[first, second, kind].map(sanitizeIdentifier).join('_')}`
