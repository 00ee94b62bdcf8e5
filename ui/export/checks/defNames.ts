import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { textOf } from '#ui/records/looseValue.ts'

export { sanitizeIdentifier as toDefIdentifier } from '#ui/records/identifier.ts'

/** A name in the form that it has in file names. */
export const toDefSafeName = (value: unknown, fallback = 'Value'): string => sanitizeIdentifier(value) || fallback

/** "Blaster Ranged" and "blaster_ranged" are one name. */
export const normalizeMatchKey = (value: unknown): string =>
  textOf(value)
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '')
