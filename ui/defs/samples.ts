import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import { ARCHETYPE_SAMPLE } from './samples/archetype.ts'
import { INCARNATE_POWER_SAMPLE } from './samples/incarnatePower.ts'
import { INHERENT_MECHANIC_SAMPLE } from './samples/inherentMechanic.ts'
import { INHERENT_POWER_SAMPLE } from './samples/inherentPower.ts'
import { INSPIRATION_SAMPLE } from './samples/inspiration.ts'
import { NPC_SAMPLE } from './samples/npc.ts'
import { POWERSET_SAMPLE } from './samples/powerset.ts'
import { RECIPE_SAMPLE } from './samples/recipe.ts'
import { SALVAGE_SAMPLE } from './samples/salvage.ts'
import type { Sample } from './samples/sample.ts'
import { TEMPORARY_POWER_SAMPLE } from './samples/temporaryPower.ts'

export const SAMPLES: { readonly [T in ContentType]: Sample<ContentTypes[T]> } = {
  Powerset: POWERSET_SAMPLE,
  Archetype: ARCHETYPE_SAMPLE,
  TemporaryPower: TEMPORARY_POWER_SAMPLE,
  Inspiration: INSPIRATION_SAMPLE,
  InherentPower: INHERENT_POWER_SAMPLE,
  InherentMechanic: INHERENT_MECHANIC_SAMPLE,
  IncarnatePower: INCARNATE_POWER_SAMPLE,
  NPC: NPC_SAMPLE,
  Salvage: SALVAGE_SAMPLE,
  Recipe: RECIPE_SAMPLE,
}
