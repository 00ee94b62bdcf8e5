import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { followOwnNames } from '#ui/tools/rename/renameReferences.ts'

/** A set belongs to a category of its class, and its files are named by that. Its powers grant each other by it, too. */
export function placedIn(categoryKey: string, now: Powerset): Partial<Powerset> {
  const namingContext = { ...now.namingContext, archetype: now.archetypeTarget, categoryKey }
  const place = { categoryKey, category: categoryKey, namingContext }
  const before = { ...now, categoryKey: now.category ?? now.categoryKey }
  const { powers } = followOwnNames({ entityType: 'Powerset', before, after: { ...now, ...place } })
  return { ...place, powers }
}
