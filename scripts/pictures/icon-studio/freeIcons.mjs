import freeSet from '@iconify-json/game-icons/icons.json' with { type: 'json' }
import { scalePath } from './scalePath.mjs'

/** The free set's shapes are one path each, in a box of 512 units. */
export function freeIconPath(name) {
  const path = /^<path fill="currentColor" d="([^"]+)"\/>$/.exec(freeSet.icons[name]?.body ?? '')?.[1]
  if (!path) throw new Error(`The free icon set has no plain shape "${name}".`)
  return scalePath(path, 32 / 512)
}
