import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { buildInherentPowerExports } from './inherentPowerFiles.ts'
import { buildInspirationExports } from './inspirationFiles.ts'
import { buildInherentMechanicExports } from './mechanicFiles.ts'
import { buildPowersetExports } from './powersetExports.ts'
import { buildTemporaryPowerExports } from './temporaryPowerFiles.ts'

/** The files of a record: the same for preview, checks and export. */
export const EXPORTERS: { readonly [T in ContentType]: (record: Loose<ContentTypes[T]>) => ExportFile[] } = {
  Powerset: buildPowersetExports,
  TemporaryPower: buildTemporaryPowerExports,
  Inspiration: buildInspirationExports,
  InherentPower: buildInherentPowerExports,
  InherentMechanic: buildInherentMechanicExports,
}
