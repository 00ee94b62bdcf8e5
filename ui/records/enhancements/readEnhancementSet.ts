/*
 * Completes a stored set by reading it against defaults, from the outside in. The top level comes
 * first, then each nested list, entry by entry, because an empty default list can't say which
 * fields an entry needs. The defaults are made by functions, so sets that are read don't share
 * lists or objects through them.
 */
import { readLike, readListLike } from '../readLike.ts'
import { createDefaultBoostSet, type DraftBonus } from './boostSetDraft.ts'
import type { EnhancementAttribMod, EnhancementDraft } from './enhancementDraft.ts'
import { newEnhancementMod, newEnhancementPower } from './enhancementPower.ts'
import type { EnhancementSet } from './enhancementSet.ts'

/**
 * Made without a path, so `isAttuned` is false in this default, whatever path the stored entry
 * has.
 */
const emptyEnhancement = (): EnhancementDraft => ({ ...newEnhancementPower(), StringFields: {} })
const emptyMod = (): EnhancementAttribMod => newEnhancementMod()
const emptyBonus = (): DraftBonus => ({ MinBoosts: 0, MaxBoosts: 0, AutoPowers: [] })
const emptyList = (): { Boosts: string[] } => ({ Boosts: [] })

const emptySet = (): EnhancementSet => ({
  Name: '',
  DisplayName: '',
  displayName: '',
  boostSet: createDefaultBoostSet(),
  enhancements: [],
  lastSaved: '',
})

/**
 * Reads a stored set and fills in the fields that the editor needs. A set from a file has only the fields of the file.
 */
export function readEnhancementSet(stored: object): EnhancementSet {
  // This has to come first, as the lists below are taken from its result.
  const set = readLike(emptySet(), stored)
  return {
    ...set,
    boostSet: {
      ...set.boostSet,
      BoostLists: readListLike(emptyList, set.boostSet.BoostLists),
      Bonuses: readListLike(emptyBonus, set.boostSet.Bonuses),
    },
    enhancements: readListLike(emptyEnhancement, set.enhancements).map(enhancement => ({
      ...enhancement,
      AttribMods: readListLike(emptyMod, enhancement.AttribMods),
    })),
  }
}
