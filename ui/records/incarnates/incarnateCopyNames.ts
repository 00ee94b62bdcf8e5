import { sanitizeIdentifier } from '../identifier.ts'
import type { IncarnatePower } from './incarnatePower.ts'

/** The name, or the first of it with 2, 3 and so on that is free. */
function firstFree(name: string, joint: string, isTaken: (name: string) => boolean): string {
  let free = name
  for (let number = 2; isTaken(free); number++) free = `${name}${joint}${number}`
  return free
}

type Named = Pick<IncarnatePower, 'powerPath' | 'displayName' | 'slotKey'>

/**
 * What the copy of a power is called among the stored ones: `Ion_Copy` and "Ion Copy". Unlike other kinds, players must
 * be able to tell the two apart in their list.
 */
export function incarnateCopyNames({ powerPath, displayName, slotKey }: Named, stored: readonly Named[]) {
  const path = powerPath || `Incarnate.${slotKey || 'Custom'}.${displayName || 'Power'}`
  const segments = path.split('.').filter(Boolean)
  const name = sanitizeIdentifier(`${segments.at(-1) ?? 'Power'}_Copy`)
  const paths = new Set(stored.map(other => other.powerPath.toLowerCase()))
  const shown = new Set(stored.map(other => other.displayName.toLowerCase()))
  return {
    powerPath: firstFree([...segments.slice(0, -1), name].join('.'), '_', free => paths.has(free.toLowerCase())),
    displayName: firstFree(`${displayName || name} Copy`, ' ', free => shown.has(free.toLowerCase())),
  }
}
