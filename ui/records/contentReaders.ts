import { readAnimationRecord } from './animations/readAnimationRecord.ts'
import { newArchetype } from './archetypes/archetype.ts'
import { readStatOverrides } from './archetypes/editStatOverrides.ts'
import type { ContentType } from './contentTypes.ts'
import { newRecipe } from './crafting/recipe.ts'
import { newSalvage } from './crafting/salvage.ts'
import { readEnhancementSet } from './enhancements/readEnhancementSet.ts'
import type { EntityRecords } from './entityRecord.ts'
import { importedTextOf } from './importedText.ts'
import { normalizeIncarnateDraft } from './incarnates/incarnatePower.ts'
import { newIncarnateSlot } from './incarnates/incarnateSlot.ts'
import { readStoredInherentPower } from './inherent-powers/readStoredInherentPower.ts'
import { getInspirationFamilyKeys, newInspiration } from './inspirations/inspiration.ts'
import { INSPIRATION_MOD_DEFAULTS } from './inspirations/inspirationMod.ts'
import { fieldsOf, textOf } from './looseValue.ts'
import { newNpc } from './npcs/npc.ts'
import { newPet } from './powersets/pet.ts'
import { newPower } from './powersets/power.ts'
import { newPowerset } from './powersets/powerset.ts'
import { readLike, readListLike } from './readLike.ts'
import { newTemporaryPower } from './temporary-powers/temporaryPower.ts'

/**
 * The kinds of stored records with content that the user has made for the game. Whole mechanics are stored together
 * with single powers.
 */
export type StoredContent = Exclude<ContentType, 'InherentMechanic'> | 'EnhancementSet' | 'IncarnateSlot'

/**
 * Removes the second copy of the names that imported blocks have. After an edit of one copy, lists would still show the
 * other, and an emptied display name would be back.
 */
function withNamesOnce<R extends Named & { Name: string }>({ name, displayName, ...record }: R, stored: object) {
  const { DisplayName = displayName } = fieldsOf(stored)
  const { DisplayName: imported, displayName: madeUp } = fieldsOf(importedTextOf(stored)?.reading)
  // Older versions took the internal name for a display name that the imported text lacks.
  const isMadeUp = !imported && DisplayName === madeUp
  return { ...record, Name: record.Name || textOf(name), DisplayName: isMadeUp ? '' : textOf(DisplayName) }
}

interface Named {
  name?: string
  displayName?: string
  DisplayName?: string
}

/**
 * Reads a stored record of each kind. An older or damaged record gets the form that its pages need, and keeps all
 * fields that they don't know.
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
      // Older records have only one effect.
      effectTypes: fieldsOf(stored).effectTypes ? inspiration.effectTypes : getInspirationFamilyKeys(stored),
      attribMods: readListLike(() => ({ ...INSPIRATION_MOD_DEFAULTS }), inspiration.attribMods, true),
    }
  },
  NPC: stored => readLike(newNpc(), stored, true),
  Animation: readAnimationRecord,
  Salvage: stored => withNamesOnce(readLike(newSalvage(), stored), stored),
  Recipe: stored => withNamesOnce(readLike(newRecipe(), stored), stored),
  EnhancementSet: readEnhancementSet,
  IncarnateSlot: stored => readLike(newIncarnateSlot(), stored),
  IncarnatePower: normalizeIncarnateDraft,
}
