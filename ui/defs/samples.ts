/*
 * Gathers the sample records under the content types they belong to, so that a type leads to a
 * record and the files expected from it.
 */
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import { ANIMATION_SAMPLE } from './animations/animationSample.ts'
import { ARCHETYPE_SAMPLE } from './archetypes/archetypeSample.ts'
import { RECIPE_SAMPLE } from './crafting/recipeSample.ts'
import { SALVAGE_SAMPLE } from './crafting/salvageSample.ts'
import { INCARNATE_POWER_SAMPLE } from './incarnates/incarnatePowerSample.ts'
import { INHERENT_MECHANIC_SAMPLE } from './inherent-powers/inherentMechanicSample.ts'
import { INHERENT_POWER_SAMPLE } from './inherent-powers/inherentPowerSample.ts'
import { INSPIRATION_SAMPLE } from './inspirations/inspirationSample.ts'
import { NPC_SAMPLE } from './npcs/npcSample.ts'
import { POWERSET_SAMPLE } from './powersets/powersetSample.ts'
import type { Sample } from './sample.ts'
import { TEMPORARY_POWER_SAMPLE } from './temporary-powers/temporaryPowerSample.ts'

/**
 * The mapped type asks for one entry per content type and ties each to its record type, so a new
 * type without a sample does not compile. The tests also use these keys as folder names, so a new
 * entry needs a folder of exactly that name in `samples`.
 */
export const SAMPLES: { readonly [T in ContentType]: Sample<ContentTypes[T]> } = {
  Powerset: POWERSET_SAMPLE,
  Archetype: ARCHETYPE_SAMPLE,
  TemporaryPower: TEMPORARY_POWER_SAMPLE,
  Inspiration: INSPIRATION_SAMPLE,
  InherentPower: INHERENT_POWER_SAMPLE,
  InherentMechanic: INHERENT_MECHANIC_SAMPLE,
  IncarnatePower: INCARNATE_POWER_SAMPLE,
  NPC: NPC_SAMPLE,
  Animation: ANIMATION_SAMPLE,
  Salvage: SALVAGE_SAMPLE,
  Recipe: RECIPE_SAMPLE,
}
