import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { buildArchetypeExports, type FindStockClass } from './archetypeFiles.ts'
import { buildIncarnateExports } from './incarnateFiles.ts'
import { buildInherentPowerExports } from './inherentPowerFiles.ts'
import { buildInspirationExports } from './inspirationFiles.ts'
import { buildInherentMechanicExports } from './mechanicFiles.ts'
import { serializeNpcDef } from './npcFile.ts'
import { buildPowersetExports } from './powersetExports.ts'
import { buildRecipeExportFiles } from './recipeFiles.ts'
import { buildSalvageExportFiles } from './salvageFiles.ts'
import { buildTemporaryPowerExports } from './temporaryPowerFiles.ts'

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
