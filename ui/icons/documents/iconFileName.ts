import { capitalized } from '#ui/records/capitalized.ts'
import type { IconDocument, InspirationIcon } from './iconDocument.ts'
import { findIconInspirationFamily } from './inspirationFamilies.ts'

/** The name of an icon's file, without its ending. It is never empty. */
export function iconFileName(icon: IconDocument): string {
  switch (icon.mode) {
    case 'inspiration':
      return inspirationIconFileName(icon)
    case 'power':
      return `powericon_${slugifyIconName(icon.name)}`
    case 'emblem':
      return `icon_${slugifyIconName(icon.name)}`
  }
}

/**
 * Named like the game's own inspirations. An icon without a name gets the file name of the family's icon, and so
 * replaces it.
 */
export function inspirationIconFileName({ name, family: familyId, tier }: InspirationIcon): string {
  const family = findIconInspirationFamily(familyId)
  const ownName = pascalizeIconName(name)
  const base = ownName ? `Inspiration_${ownName}` : (family?.iconBase ?? 'Inspiration_Custom')
  return family?.untiered ? base : `${base}_Lvl_${tier || 1}`
}

export const slugifyIconName = (text: string, fallback = 'custom') =>
  text
    .toLowerCase()
    .replaceAll(/[^a-z0-9]+/g, '_')
    .replaceAll(/^_|_$/g, '') || fallback

export const pascalizeIconName = (text: string) =>
  text
    .split(/[^A-Za-z0-9]+/)
    .map(capitalized)
    .join('')
