import { takeBack } from '../takeBack.ts'
import { addToLists, capBonuses, followInLists } from './boostLists.ts'
import type { StringScope } from './editStringField.ts'
import { type EnhancementDraft, nameInBoostPath } from './enhancementDraft.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import type { StringEntity } from './stringField.ts'

/** The index that stands for the set itself, where its enhancements count from 0. */
export const SET_ITSELF = -1

/** Changes one enhancement. An unknown index changes nothing. */
export const changeEnhancement = (
  content: EnhancementSetContent,
  index: number,
  change: (enhancement: EnhancementDraft) => EnhancementDraft,
): EnhancementSetContent => ({
  ...content,
  enhancements: content.enhancements.map((enhancement, at) => (at === index ? change(enhancement) : enhancement)),
})

export const scopeOf = (boostSetName: string, entityIndex: number, reservedIds: Set<string>): StringScope => ({
  entityType: 'enhancement',
  boostSetName,
  entityIndex,
  reservedIds,
})

/** Changes a display field of the set or of one enhancement. */
export function changeStrings(
  content: EnhancementSetContent,
  index: number,
  reservedIds: Set<string>,
  change: <E extends StringEntity>(entity: E, scope: StringScope) => E,
): EnhancementSetContent {
  const { Name } = content.boostSet
  if (index !== SET_ITSELF)
    return changeEnhancement(content, index, one => change(one, scopeOf(Name, index, reservedIds)))
  return { ...content, boostSet: change(content.boostSet, { entityType: 'boostSet', boostSetName: Name, reservedIds }) }
}

/** The last name of an enhancement that was not empty. */
export const settledName = ({ FullName, Name }: EnhancementDraft): string => Name || nameInBoostPath(FullName)

export function removeEnhancementAt(
  { boostSet, enhancements }: EnhancementSetContent,
  index: number,
): EnhancementSetContent {
  const removed = enhancements[index]
  if (!removed) return { boostSet, enhancements }
  const left = enhancements.toSpliced(index, 1)
  const name = settledName(removed)
  const hasNamesake = left.some(other => settledName(other) === name)
  const shorter = { ...boostSet, BoostLists: followInLists(boostSet.BoostLists, name, '', hasNamesake) }
  return { boostSet: { ...shorter, Bonuses: capBonuses(shorter) }, enhancements: left }
}

/** Undoes the removal of an enhancement, given the set as it was before. Later changes stay. */
export function returnEnhancement(
  { boostSet, enhancements }: EnhancementSetContent,
  before: EnhancementSetContent,
  index: number,
): EnhancementSetContent {
  const removed = before.enhancements[index]
  if (!removed) return { boostSet, enhancements }
  const after = removeEnhancementAt(before, index).boostSet
  const listed = takeBack(boostSet, before.boostSet, after).BoostLists
  return {
    boostSet: {
      ...boostSet,
      // If the lists have changed since, the enhancement gets a new entry.
      BoostLists: listed === boostSet.BoostLists ? addToLists(listed, settledName(removed)) : listed,
      Bonuses: boostSet.Bonuses.map((bonus, at) =>
        takeBack(bonus, before.boostSet.Bonuses[at] ?? bonus, after.Bonuses[at] ?? bonus),
      ),
    },
    enhancements: enhancements.toSpliced(index, 0, removed),
  }
}
