import { sanitizeIdentifier } from '../identifier.ts'
import { firstFree } from '../nextCopyName.ts'
import { normalizeIncarnateDraft } from './incarnatePower.ts'

/**
 * Returns the path and name for a copy of a power: `Ion_Copy` and "Ion Copy". Both must be new, because players see
 * only the name.
 */
export function incarnateCopyNames(power: object, stored: readonly object[]) {
  const { powerPath, displayName, slotKey } = normalizeIncarnateDraft(power)
  const others = stored.map(normalizeIncarnateDraft)
  const path = powerPath || `Incarnate.${slotKey || 'Custom'}.${displayName || 'Power'}`
  const segments = path.split('.').filter(Boolean)
  const name = sanitizeIdentifier(`${segments.at(-1) ?? 'Power'}_Copy`)
  const shown = `${displayName || name} Copy`
  return {
    name: firstFree(
      [...segments.slice(0, -1), name].join('.'),
      '_',
      others.map(other => other.powerPath),
    ),
    displayName: firstFree(
      shown,
      ' ',
      others.map(other => other.displayName),
    ),
  }
}
