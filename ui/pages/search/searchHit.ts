import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { type AnyPageName, pagePath } from '#ui/kit/pages.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import type { AppPageHit } from './appPages.ts'

/** The page that shows a record of each kind. The kinds are searched in this order. */
export const ENTITY_VIEW_PAGES: Readonly<Record<StoredContentType, AnyPageName>> = {
  Animation: CONTENT_KINDS.Animation.viewPage,
  Archetype: CONTENT_KINDS.Archetype.viewPage,
  Powerset: CONTENT_KINDS.Powerset.viewPage,
  InherentPower: CONTENT_KINDS.InherentPower.viewPage,
  TemporaryPower: CONTENT_KINDS.TemporaryPower.viewPage,
  Inspiration: CONTENT_KINDS.Inspiration.viewPage,
  NPC: CONTENT_KINDS.NPC.viewPage,
  Salvage: CONTENT_KINDS.Salvage.viewPage,
  Recipe: CONTENT_KINDS.Recipe.viewPage,
  IncarnatePower: CONTENT_KINDS.IncarnatePower.viewPage,
  EnhancementSet: CONTENT_KINDS.EnhancementSet.viewPage,
}

export type SearchedType = StoredContentType

export const isSearchedType = (name: string): name is SearchedType => Object.hasOwn(ENTITY_VIEW_PAGES, name)

export const SEARCHED_TYPES: readonly SearchedType[] = Object.keys(ENTITY_VIEW_PAGES).filter(isSearchedType)

/** A stored record that was found. */
export interface SearchResult {
  id: string
  entityType: SearchedType
  displayName: string
  description: string
  /** Who made it, if the record says so. Only imported records do. */
  createdBy: string
  created_date: string
  updated_date: string
}

export type SearchHit = AppPageHit | SearchResult

/** Returns the route that a hit leads to, or null if there is none. */
export function routeForSearchResult(
  hit: Readonly<{ entityType: string; id: string; page?: AnyPageName }> | undefined,
) {
  if (hit?.entityType === 'Page' && hit.page) return pagePath(hit.page)
  return hit && isSearchedType(hit.entityType) ? pagePath(`${ENTITY_VIEW_PAGES[hit.entityType]}?id=${hit.id}`) : null
}
