import { sanitizeIdentifier } from '../identifier.ts'
import { normalizeIncarnateDraft } from './incarnatePower.ts'

/** The name, or the first of it with 2, 3 and so on that is free. */
function firstFree(name: string, joint: string, taken: readonly string[]): string {
  const isTaken = new Set(taken.map(other => other.toLowerCase()))
  let free = name
  for (let number = 2; isTaken.has(free.toLowerCase()); number++) free = `${name}${joint}${number}`
  return free
}

/** The path and name of a power's copy: `Ion_Copy` and "Ion Copy". Players tell powers apart by the latter alone. */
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
