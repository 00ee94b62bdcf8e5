import type { AnimationRecord } from './animations/animation.ts'
import type { ArchetypeRecord } from './archetypes/archetype.ts'
import type { RecipeRecord } from './crafting/recipe.ts'
import type { SalvageRecord } from './crafting/salvage.ts'
import type { IncarnatePower } from './incarnates/incarnatePower.ts'
import type { InherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import type { InherentPower } from './inherent-powers/inherentPower.ts'
import type { Inspiration } from './inspirations/inspiration.ts'
import type { Npc } from './npcs/npc.ts'
import type { Powerset } from './powersets/powerset.ts'
import type { TemporaryPower } from './temporary-powers/temporaryPower.ts'

/**
 * Every kind of content that Tessmark writes, with its record type. Tables with these keys must be complete, so after a
 * new kind is added here, the compiler reports each table that lacks it.
 */
export interface ContentTypes {
  Powerset: Powerset
  Archetype: ArchetypeRecord
  TemporaryPower: TemporaryPower
  Inspiration: Inspiration
  InherentPower: InherentPower
  InherentMechanic: InherentMechanicRecord
  IncarnatePower: IncarnatePower
  NPC: Npc
  Animation: AnimationRecord
  Salvage: SalvageRecord
  Recipe: RecipeRecord
}

export type ContentType = keyof ContentTypes

/** The types under which content is stored. Whole mechanics are stored together with single powers. */
export type StoredContentType = Exclude<ContentType, 'InherentMechanic'> | 'EnhancementSet'
