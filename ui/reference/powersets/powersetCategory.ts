import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { findArchetypeByDisplayName, getArchetypeById } from '../archetypeCatalog.ts'

/** The kinds of sets that a class takes its powers from. */
export const POWERSET_TYPES: readonly string[] = ['Primary', 'Secondary', 'Pool', 'Epic', 'Ancillary']

/** The category in which a class looks for its sets of one kind, as its class file spells it; null when unknown. */
export function archetypeCategoryFor(archetype: string, slot: string): string | null {
  const header = findArchetypeByDisplayName(archetype)?.header
  return header?.[slot === 'Secondary' ? 'SecondaryCategory' : 'PrimaryCategory'] || null
}

/** A category of its own for a class that says none. Each sign that no file takes becomes one underscore. */
export const madeUpCategory = (archetype: string, slot: string): string =>
  `${(archetype || 'Custom').replace(/\W/g, '_')}_${slot}`

const isNamed = (name: string) => (own: ArchetypeRecord) => own.displayName === name || own.name === name

/** The same for every kind of set, and for the classes that the user has made. */
export function powersetCategory(archetype: string, type: string, ownClasses: readonly ArchetypeRecord[]): string {
  const own = ownClasses.find(isNamed(archetype))
  if (type === 'Pool') return own?.powerPoolCategory || 'Pool'
  if (type === 'Epic' || type === 'Ancillary') return 'Epic'
  const ofOwn = type === 'Secondary' ? own?.secondaryCategory : own?.primaryCategory
  return ofOwn || archetypeCategoryFor(archetype, type) || madeUpCategory(archetype, type)
}

/** The game's class whose sets suit a class: itself, or the one that it is built on. */
export function stockClassOf(archetype: string, ownClasses: readonly ArchetypeRecord[]): string {
  const own = ownClasses.find(isNamed(archetype))
  return (own && getArchetypeById(own.baseArchetypeId)?.displayName) || archetype
}

/** Which of the sets of its class one is. The game's files say so by their category alone. */
export const typeOfPlace = ({ archetypeTarget, categoryKey }: Pick<Powerset, 'archetypeTarget' | 'categoryKey'>) =>
  POWERSET_TYPES.find(type => isSameName(powersetCategory(archetypeTarget, type, []), categoryKey)) ?? 'Primary'
