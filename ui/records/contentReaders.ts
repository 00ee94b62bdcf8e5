import { readAnimationRecord } from './animations/readAnimationRecord.ts'
import { newArchetype } from './archetypes/archetype.ts'
import { readStatOverrides } from './archetypes/editStatOverrides.ts'
import { readEnhancementSet } from './enhancements/readEnhancementSet.ts'
import type { ContentType } from './contentTypes.ts'
import type { EntityRecords } from './entityRecord.ts'
import { normalizeIncarnateDraft } from './incarnates/incarnatePower.ts'
import { newIncarnateSlot } from './incarnates/incarnateSlot.ts'
import { readStoredInherentPower } from './inherent-powers/readStoredInherentPower.ts'
import { getInspirationFamilyKeys, newInspiration } from './inspirations/inspiration.ts'
import { INSPIRATION_MOD_DEFAULTS } from './inspirations/inspirationMod.ts'
import { newNpc } from './npcs/npc.ts'
import { newPet } from './powersets/pet.ts'
import { newPower } from './powersets/power.ts'
import { newPowerset } from './powersets/powerset.ts'
import { newRecipe } from './crafting/recipe.ts'
import { newSalvage } from './crafting/salvage.ts'
import { textOf } from './looseValue.ts'
import { readLike, readListLike } from './readLike.ts'
import { newTemporaryPower } from './temporary-powers/temporaryPower.ts'

/** The kinds of stored records that hold what a user has made for the game. Whole mechanics lie among the single powers. */
export type StoredContent = Exclude<ContentType, 'InherentMechanic'> | 'EnhancementSet' | 'IncarnateSlot'

/** Imported blocks have their names twice. Once one of them is edited, lists would go on with the other. */
function withNamesOnce<R extends Named & { Name: string }>({ name, displayName, ...record }: R) {
  return { ...record, Name: record.Name || textOf(name), DisplayName: record.DisplayName || textOf(displayName) }
}

interface Named {
  name?: string
  displayName?: string
  DisplayName?: string
}

/**
 * How a stored record of each kind is read: an older or damaged one comes back in the form that its pages rely on, with
 * everything that they don't know.
 */
export const CONTENT_READERS: { readonly [T in StoredContent]: (stored: object) => EntityRecords[T] } = {
  Powerset: stored => {
    const set = readLike(newPowerset(), stored)
    return { ...set, powers: readListLike(newPower, set.powers, true), pets: readListLike(newPet, set.pets) }
  },
  Archetype: stored => {
    const archetype = readLike(newArchetype(), stored)
    return { ...archetype, statOverrides: readStatOverrides(archetype.statOverrides) }
  },
  InherentPower: readStoredInherentPower,
  TemporaryPower: stored => readLike(newTemporaryPower(), stored, true),
  Inspiration: stored => {
    const inspiration = readLike(newInspiration(), stored)
    return {
      ...inspiration,
      // Older records know one effect only.
      effectTypes: 'effectTypes' in stored ? inspiration.effectTypes : getInspirationFamilyKeys(stored),
      attribMods: readListLike(() => ({ ...INSPIRATION_MOD_DEFAULTS }), inspiration.attribMods, true),
    }
  },
  NPC: stored => readLike(newNpc(), stored, true),
  Animation: readAnimationRecord,
  Salvage: stored => withNamesOnce(readLike(newSalvage(), stored)),
  Recipe: stored => withNamesOnce(readLike(newRecipe(), stored)),
  EnhancementSet: readEnhancementSet,
  IncarnateSlot: stored => readLike(newIncarnateSlot(), stored),
  IncarnatePower: normalizeIncarnateDraft,
}
