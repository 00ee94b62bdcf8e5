import { fieldsOf } from '#ui/records/looseValue.ts'
import {
  createDefaultInspirationIcon,
  createEmblemIcon,
  createPowerIcon,
  type IconDocument,
  type IconMode,
} from './iconDocument.ts'

const NEW_ICONS: Readonly<Record<IconMode, () => IconDocument>> = {
  power: createPowerIcon,
  emblem: createEmblemIcon,
  inspiration: createDefaultInspirationIcon,
}

/** An icon as it was stored. What an older one lacks, down to a single colour, is as in a new icon. */
export const readIconDocument = (mode: IconMode, stored: object): IconDocument =>
  layOver(NEW_ICONS[mode](), { ...stored, mode })

function layOver<T extends object>(defaults: T, stored: unknown): T {
  const given = fieldsOf(stored)
  const fields = Object.entries(defaults).map(([field, value]) => [field, accept(value, given[field])])
  return { ...defaults, ...Object.fromEntries(fields) }
}

/** The stored value where it is of the default's kind. */
function accept(value: unknown, stored: unknown): unknown {
  if (value === null) return typeof stored === 'string' ? stored : null
  if (typeof value === 'object') return layOver(value, stored)
  return typeof stored === typeof value ? stored : value
}
