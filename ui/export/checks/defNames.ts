import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { textOf } from '#ui/records/looseValue.ts'

export { sanitizeIdentifier as toDefIdentifier } from '#ui/records/identifier.ts'

/** A name as it stands in the names of files. */
export const toDefSafeName = (value: unknown, fallback = 'Value'): string => sanitizeIdentifier(value) || fallback

/** "Blaster Ranged" and "blaster_ranged" are one name. */
export const normalizeMatchKey = (value: unknown): string =>
  textOf(value)
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '')
