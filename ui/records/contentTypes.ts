import type { AnimationRecord } from './animations/animation.ts'
import type { ArchetypeRecord } from './archetypes/archetype.ts'
import type { IncarnatePower } from './incarnates/incarnatePower.ts'
import type { InherentMechanicRecord } from './inherent-powers/inherentMechanicRecord.ts'
import type { InherentPower } from './inherent-powers/inherentPower.ts'
import type { Inspiration } from './inspirations/inspiration.ts'
import type { Npc } from './npcs/npc.ts'
import type { Powerset } from './powersets/powerset.ts'
import type { RecipeRecord } from './crafting/recipe.ts'
import type { SalvageRecord } from './crafting/salvage.ts'
import type { TemporaryPower } from './temporary-powers/temporaryPower.ts'

/**
 * Every kind of content that Tessmark writes, with its record. Tables that are keyed by these names are complete by
 * type, so a name added here turns up each place that still needs a line.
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

/** The types under which records of content are stored. A whole mechanic lies among the single powers. */
export type StoredContentType = Exclude<ContentType, 'InherentMechanic'> | 'EnhancementSet'
