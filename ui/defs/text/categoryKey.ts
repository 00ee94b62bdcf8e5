import { capitalized } from '#ui/records/capitalized.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'

export interface CategoryKey {
  categoryKey: string
  archetype: string
  style: string
}

/** `ARACHNOS` becomes `Arachnos`. */
export const normalizeArchetypeName = (word: string): string => capitalized(word.trim().toLowerCase())

/** `RANGED` becomes `Ranged`. The category `Support` of a Blaster has the Manipulation sets. */
export function normalizeSetStyle(text: string, archetype = ''): string {
  const style = text
    .trim()
    .replace(/[^A-Za-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')
    .toLowerCase()
  return style === 'support' && archetype === 'Blaster' ? 'Manipulation' : capitalized(style)
}

const segmentsOf = (path: string) =>
  path
    .trim()
    .split('.')
    .filter(segment => segment !== '')

/** What a powerset path such as `Blaster_Support.Gadgets` says about the set. */
export function parseCategoryKey(path: string): CategoryKey {
  const [categoryKey = ''] = segmentsOf(path)
  const [first = '', ...rest] = categoryKey.split('_').filter(part => part !== '')
  const archetype = normalizeArchetypeName(first)
  return { categoryKey, archetype, style: normalizeSetStyle(rest.join('_'), archetype) }
}

/** The last segment of a dotted path; a path of dots alone stays as it is. */
export const lastPathSegment = (path: string): string => segmentsOf(path).at(-1) ?? path.trim()

/**
 * The name that players see for a category. Classes and powersets both export it, and it must be the same text in both,
 * since only one of them is read.
 */
export const categoryText = (category: string): string => category.replaceAll('_', ' ')

export const categoryNameKey = (category: string): string => `P_${sanitizeIdentifier(category)}_Name`
