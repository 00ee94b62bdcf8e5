import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { buildArchetypeExports, type FindStockClass } from './archetypes/archetypeFiles.ts'
import { buildIncarnateExports } from './incarnates/incarnatePowerFiles.ts'
import { buildInherentPowerExports } from './inherent-powers/inherentPowerFiles.ts'
import { buildInspirationExports } from './inspirations/inspirationFiles.ts'
import { buildInherentMechanicExports } from './inherent-powers/inherentMechanicFiles.ts'
import { serializeNpcDef } from './npcs/npcFiles.ts'
import { buildPowersetExports } from './powersets/powersetExports.ts'
import { buildRecipeExportFiles } from './crafting/recipeFiles.ts'
import { buildSalvageExportFiles } from './crafting/salvageFiles.ts'
import { buildTemporaryPowerExports } from './temporary-powers/temporaryPowerFiles.ts'

/** Only archetypes ask for stock classes; the others leave the look-up alone. */
export type Exporter<R> = (record: Loose<R>, findStockClass: FindStockClass) => ExportFile[]

/** The files of a record: the same for preview, checks and export. */
export const EXPORTERS: { readonly [T in ContentType]: Exporter<ContentTypes[T]> } = {
  Powerset: buildPowersetExports,
  Archetype: buildArchetypeExports,
  TemporaryPower: buildTemporaryPowerExports,
  Inspiration: buildInspirationExports,
  InherentPower: buildInherentPowerExports,
  InherentMechanic: buildInherentMechanicExports,
  IncarnatePower: buildIncarnateExports,
  NPC: npc => [serializeNpcDef(npc)],
  Salvage: buildSalvageExportFiles,
  Recipe: buildRecipeExportFiles,
}
