/*
 * Appends a new enhancement to a set and lists it there, returning new objects and leaving the
 * given ones unchanged. The set's category path decides whether the enhancement is attuned, and
 * which table and attribute its first modifier starts with.
 */
import { addToLists } from './boostLists.ts'
import { findChosenCategory } from './boostSetCategories.ts'
import { variantLetter } from './cloneBoostSet.ts'
import {
  boostPath,
  createDefaultEnhancement,
  createDefaultEnhancementAttribMod,
  DEFAULT_TABLE,
  type EnhancementDraft,
} from './enhancementDraft.ts'
import type { EnhancementSetContent } from './enhancementSet.ts'

/** The attribute that the first modifier of a new enhancement strengthens, by category. Other categories have none. */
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

/** Adds an enhancement that fits the set's category, and lists it in the set. */
export function addEnhancement({ boostSet, enhancements }: EnhancementSetContent): EnhancementSetContent {
  // The path must match the catalogue exactly. Without a match the enhancement is not attuned,
  // takes DEFAULT_TABLE and has an empty attribute.
  const category = findChosenCategory(boostSet.AllowedPowerCategories)
  const isAttuned = category?.isArchetypeSet ?? false
  // The letter comes from the count before the addition, which is the index that the new
  // enhancement will have.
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
  // addToLists takes the bare name and makes the path itself. If the set lists that name already,
  // the lists stay as they are.
  return {
    boostSet: { ...boostSet, BoostLists: addToLists(boostSet.BoostLists, Name) },
    enhancements: [...enhancements, added],
  }
}
