import { type AnyPageName, pagePath } from '#ui/kit/pages.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import type { AppPageHit } from './appPages.ts'

/** The page that shows one record of each kind that can be found, in the order in which the kinds are searched. */
export const ENTITY_VIEW_PAGES = {
  Animation: 'ManageAnimations',
  Archetype: 'ViewArchetype',
  Powerset: 'ViewPowerset',
  InherentPower: 'ViewInherentPower',
  TemporaryPower: 'ViewTemporaryPower',
  Inspiration: 'ViewInspiration',
  NPC: 'ViewNPC',
  Salvage: 'CreateSalvage',
  Recipe: 'CreateRecipe',
  IncarnatePower: 'ViewIncarnatePower',
  EnhancementSet: 'CreateEnhancement',
} as const satisfies Partial<Record<EntityType, AnyPageName>>

export type SearchedType = keyof typeof ENTITY_VIEW_PAGES

export const isSearchedType = (name: string): name is SearchedType => Object.hasOwn(ENTITY_VIEW_PAGES, name)

export const SEARCHED_TYPES: readonly SearchedType[] = Object.keys(ENTITY_VIEW_PAGES).filter(isSearchedType)

/** A stored record that was found. */
export interface SearchResult {
  id: string
  entityType: SearchedType
  displayName: string
  description: string
  /** Who made it, where an imported record says so. */
  createdBy: string
  created_date: string
  updated_date: string
}

/** Pages and records travel in one list. */
export type SearchHit = AppPageHit | SearchResult

/** The route that a hit leads to, or null where there is none. */
export function routeForSearchResult(
  hit: Readonly<{ entityType: string; id: string; page?: AnyPageName }> | undefined,
) {
  if (hit?.entityType === 'Page' && hit.page) return pagePath(hit.page)
  return hit && isSearchedType(hit.entityType) ? pagePath(`${ENTITY_VIEW_PAGES[hit.entityType]}?id=${hit.id}`) : null
}
