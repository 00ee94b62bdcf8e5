import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { followOwnNames } from '#ui/tools/rename/renameReferences.ts'

/**
 * The fields that change when a powerset moves to another category: its files are named after the category, and so are
 * the paths by which its powers refer to each other.
 */
export function placedIn(categoryKey: string, now: Powerset): Partial<Powerset> {
  const namingContext = { ...now.namingContext, archetype: now.archetypeTarget, categoryKey }
  const place = { categoryKey, category: categoryKey, namingContext }
  const before = { ...now, categoryKey: now.category ?? now.categoryKey }
  const { powers } = followOwnNames({ entityType: 'Powerset', before, after: { ...now, ...place } })
  return { ...place, powers }
}
