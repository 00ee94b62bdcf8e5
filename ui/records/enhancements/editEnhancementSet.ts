import { addToLists, capBonuses, followInLists } from './boostLists.ts'
import { findChosenCategory } from './boostSetCategories.ts'
import { variantLetter } from './cloneBoostSet.ts'
import { renewMessageIds, type StringScope } from './editStringField.ts'
import {
  boostPath,
  createDefaultEnhancement,
  createDefaultEnhancementAttribMod,
  DEFAULT_TABLE,
  type EnhancementDraft,
  nameInBoostPath,
} from './enhancementDraft.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'
import { renameFirst, renameInTexts, withName } from './renameInTexts.ts'
import type { StringEntity } from './stringField.ts'

/** What the first modifier of a new enhancement strengthens. Categories that are not listed leave it open. */
const DEFAULT_ATTRIB_BY_CATEGORY: ReadonlyMap<string, string> = new Map([
  ['END_MOD', 'kEndurance'],
  ['TO_HIT_BUFF', 'kAccuracy'],
  ['TO_HIT_DEBUFF', 'kAccuracy'],
  ['DEFENSE', 'kDefense'],
  ['DEFENSE_DEBUFF', 'kDefense'],
  ['HEALING', 'kHitPoints'],
  ['MOVEMENT_SLOW', 'kRecharge'],
  ['DISORIENT', 'kAccuracy'],
  ['SLEEP', 'kAccuracy'],
  ['CONFUSE', 'kAccuracy'],
  ['FEAR', 'kAccuracy'],
  ['FLIGHT', 'kRecharge'],
  ['JUMP', 'kRecharge'],
  ['RUNNING', 'kRecharge'],
  ['TELEPORTATION', 'kRecharge'],
  ['UNIVERSAL_TRAVEL', 'kRecharge'],
  ['DAMAGE_RESISTANCE', 'kDefense'],
  ['PET', 'kAccuracy'],
  ['RECHARGE_PETS', 'kRecharge'],
])

/** The place of the set itself, where those of its enhancements are counted from 0. */
export const SET_ITSELF = -1

/** Changes one enhancement. A place that has none changes nothing. */
export const changeEnhancement = (
  content: EnhancementSetContent,
  index: number,
  change: (enhancement: EnhancementDraft) => EnhancementDraft,
): EnhancementSetContent => ({
  ...content,
  enhancements: content.enhancements.map((enhancement, at) => (at === index ? change(enhancement) : enhancement)),
})

const scopeOf = (boostSetName: string, entityIndex: number, reservedIds: Set<string>): StringScope => ({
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
const settledName = ({ FullName, Name }: EnhancementDraft) => nameInBoostPath(FullName) || Name

/** Renames the set. All that its enhancements say of it follows, from the last name that was not empty. */
export function renameBoostSet(
  { boostSet, enhancements }: EnhancementSetContent,
  from: string,
  to: string,
  reservedIds: Set<string>,
): EnhancementSetContent {
  if (!to) return { boostSet: { ...boostSet, Name: to }, enhancements }
  const names = new Map([[from, to]])
  for (const name of enhancements.map(settledName)) names.set(name, renameFirst(name, from, to))
  const BoostLists = boostSet.BoostLists.map(({ Boosts }) => ({
    Boosts: Boosts.map(path => boostPath(names.get(nameInBoostPath(path)) ?? '') || path),
  }))
  return {
    boostSet: { ...boostSet, Name: to, BoostLists },
    enhancements: enhancements.map((enhancement, index) => {
      const name = enhancement.Name && (names.get(settledName(enhancement)) ?? enhancement.Name)
      return renewMessageIds(withName(renameInTexts(enhancement, names), name), scopeOf(to, index, reservedIds))
    }),
  }
}

/** Renames one enhancement, and with it its path, what others require of it and its place in the set. */
export function renameEnhancement(
  content: EnhancementSetContent,
  index: number,
  to: string,
  reservedIds: Set<string>,
): EnhancementSetContent {
  const { boostSet, enhancements } = content
  const old = enhancements[index]
  if (!old || !to) return changeEnhancement(content, index, enhancement => ({ ...enhancement, Name: to }))

  const from = settledName(old)
  const names = new Map([[from, to]])
  const hasNamesake = enhancements.some((other, at) => at !== index && settledName(other) === from)
  return {
    boostSet: { ...boostSet, BoostLists: addToLists(followInLists(boostSet.BoostLists, from, to, hasNamesake), to) },
    enhancements: enhancements.map((enhancement, at) => {
      if (at !== index) return hasNamesake ? enhancement : renameInTexts(enhancement, names)
      const renamed = withName(renameInTexts(enhancement, names), to)
      return renewMessageIds(renamed, scopeOf(boostSet.Name, index, reservedIds))
    }),
  }
}

/** Adds an enhancement as the set's category wants it, and its place in the set. */
export function addEnhancement({ boostSet, enhancements }: EnhancementSetContent): EnhancementSetContent {
  const category = findChosenCategory(boostSet.AllowedPowerCategories)
  const isAttuned = category?.isArchetypeSet ?? false
  const Name = `${isAttuned ? 'Attuned_' : ''}${boostSet.Name}_${variantLetter(enhancements.length)}`
  const added: EnhancementDraft = {
    ...createDefaultEnhancement(),
    Name,
    FullName: boostPath(Name),
    isAttuned,
    AttribMods: [
      {
        ...createDefaultEnhancementAttribMod(),
        Table: category?.defaultTable ?? DEFAULT_TABLE,
        Attrib: DEFAULT_ATTRIB_BY_CATEGORY.get(category?.id ?? '') ?? '',
      },
    ],
  }
  return {
    boostSet: { ...boostSet, BoostLists: [...boostSet.BoostLists, { Boosts: [boostPath(Name)] }] },
    enhancements: [...enhancements, added],
  }
}

export function removeEnhancement(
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
