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

/** Reads a stored icon. What an older one lacks, down to single colours, is taken from a new icon. */
export const readIconDocument = (mode: IconMode, stored: object): IconDocument =>
  withDefaults(NEW_ICONS[mode](), { ...stored, mode })

function withDefaults<T extends object>(defaults: T, stored: unknown): T {
  const given = fieldsOf(stored)
  const fields = Object.entries(defaults).map(([field, value]) => [field, sameTypeOrDefault(value, given[field])])
  return { ...defaults, ...Object.fromEntries(fields) }
}

/** Returns the stored value if it has the type of the default, else the default. */
function sameTypeOrDefault(value: unknown, stored: unknown): unknown {
  if (value === null) return typeof stored === 'string' ? stored : null
  if (typeof value === 'object') return withDefaults(value, stored)
  return typeof stored === typeof value ? stored : value
}
