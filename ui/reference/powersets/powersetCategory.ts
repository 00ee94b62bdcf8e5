import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { findArchetypeByDisplayName, getArchetypeById } from '../archetypeCatalog.ts'

/** The types of powersets from which a class takes its powers. */
export const POWERSET_TYPES: readonly string[] = ['Primary', 'Secondary', 'Pool', 'Epic', 'Ancillary']

/**
 * Returns the category in which a class looks for its powersets of one type, as its class file spells it; null when
 * unknown.
 */
export function archetypeCategoryFor(archetype: string, slot: string): string | null {
  const header = findArchetypeByDisplayName(archetype)?.header
  return header?.[slot === 'Secondary' ? 'SecondaryCategory' : 'PrimaryCategory'] || null
}

/** Makes a category for a class that has none. Each sign that files don't allow becomes one underscore. */
export const madeUpCategory = (archetype: string, slot: string): string =>
  `${(archetype || 'Custom').replace(/\W/g, '_')}_${slot}`

const isNamed = (name: string) => (own: ArchetypeRecord) => own.displayName === name || own.name === name

/** Returns the category for any type of powerset, also for classes that the user has made. */
export function powersetCategory(archetype: string, type: string, ownClasses: readonly ArchetypeRecord[]): string {
  const own = ownClasses.find(isNamed(archetype))
  if (type === 'Pool') return own?.powerPoolCategory || 'Pool'
  if (type === 'Epic' || type === 'Ancillary') return 'Epic'
  const ofOwn = type === 'Secondary' ? own?.secondaryCategory : own?.primaryCategory
  return ofOwn || archetypeCategoryFor(archetype, type) || madeUpCategory(archetype, type)
}

/** Returns the stock class whose powersets suit a class: the class itself, or the one that it is based on. */
export function stockClassOf(archetype: string, ownClasses: readonly ArchetypeRecord[]): string {
  const own = ownClasses.find(isNamed(archetype))
  return (own && getArchetypeById(own.baseArchetypeId)?.displayName) || archetype
}

/** Returns the type of a powerset, which the game's files only tell by its category. */
export const typeOfPlace = ({ archetypeTarget, categoryKey }: Pick<Powerset, 'archetypeTarget' | 'categoryKey'>) =>
  POWERSET_TYPES.find(type => isSameName(powersetCategory(archetypeTarget, type, []), categoryKey)) ?? 'Primary'
