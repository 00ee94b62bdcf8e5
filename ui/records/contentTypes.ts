import type { ArchetypeRecord } from './archetype.ts'
import type { IncarnatePower } from './incarnatePower.ts'
import type { InherentMechanic } from './inherentMechanic.ts'
import type { InherentPower } from './inherentPower.ts'
import type { Inspiration } from './inspiration.ts'
import type { Npc } from './npc.ts'
import type { Powerset } from './powerset.ts'
import type { RecipeRecord } from './recipe.ts'
import type { SalvageRecord } from './salvage.ts'
import type { TemporaryPower } from './temporaryPower.ts'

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
  InherentMechanic: InherentMechanic
  IncarnatePower: IncarnatePower
  NPC: Npc
  Salvage: SalvageRecord
  Recipe: RecipeRecord
}

export type ContentType = keyof ContentTypes
