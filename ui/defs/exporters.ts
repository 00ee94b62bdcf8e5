import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { mechanicFromRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { buildAnimationExports } from './animations/animationFiles.ts'
import { buildArchetypeExports } from './archetypes/archetypeFiles.ts'
import type { FindStockClass } from './archetypes/baseClass.ts'
import { buildRecipeExportFiles } from './crafting/recipeFiles.ts'
import { buildSalvageExportFiles } from './crafting/salvageFiles.ts'
import { intoImportedText } from './imported/intoImportedText.ts'
import { buildIncarnateExports } from './incarnates/incarnatePowerFiles.ts'
import { buildInherentMechanicExports } from './inherent-powers/inherentMechanicFiles.ts'
import { buildInherentPowerExports } from './inherent-powers/inherentPowerFiles.ts'
import { buildInspirationExports } from './inspirations/inspirationFiles.ts'
import { withKnownKeys } from './messages/messageStore.ts'
import { serializeNpcDef } from './npcs/npcFiles.ts'
import { buildPowersetExports } from './powersets/powersetExports.ts'
import { buildTemporaryPowerExports } from './temporary-powers/temporaryPowerFiles.ts'

/** Writes the files of a record. Only archetypes use `findStockClass`. */
export type Exporter<R> = (record: Loose<R>, findStockClass: FindStockClass) => ExportFile[]

/** Marks the stock message keys that came with a record's source file, because the game has their texts. */
const withSourceKeys =
  <R extends { defFileContent?: string }>(write: Exporter<R>): Exporter<R> =>
  (record, findStockClass) =>
    write(record, findStockClass).map(file => withKnownKeys(file, fieldsOf(record).defFileContent))

/** Marks all stock message keys of a record, because these kinds export no texts for them. */
const withStockKeys =
  <R>(write: Exporter<R>): Exporter<R> =>
  (record, findStockClass) =>
    write(record, findStockClass).map(file => withKnownKeys(file, record))

const writeImportedClass = intoImportedText('Archetype', buildArchetypeExports)

/** The files of a record: the same for preview, checks and export. */
export const EXPORTERS: { readonly [T in ContentType]: Exporter<ContentTypes[T]> } = {
  Powerset: buildPowersetExports,
  // An archetype that is based on a stock class is written without the text that it was imported from.
  Archetype: (archetype, findStockClass) =>
    (archetype.baseArchetypeId ? buildArchetypeExports : writeImportedClass)(archetype, findStockClass),
  TemporaryPower: intoImportedText('TemporaryPower', buildTemporaryPowerExports),
  Inspiration: intoImportedText('Inspiration', buildInspirationExports),
  InherentPower: intoImportedText('InherentPower', buildInherentPowerExports),
  InherentMechanic: record => buildInherentMechanicExports(mechanicFromRecord(record) ?? {}),
  IncarnatePower: intoImportedText('IncarnatePower', buildIncarnateExports),
  NPC: intoImportedText(
    'NPC',
    withSourceKeys(npc => [serializeNpcDef(npc)]),
  ),
  Animation: intoImportedText('Animation', buildAnimationExports),
  Salvage: intoImportedText('Salvage', withStockKeys(buildSalvageExportFiles)),
  Recipe: intoImportedText('Recipe', withStockKeys(buildRecipeExportFiles)),
}
