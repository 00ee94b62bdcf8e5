import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { serializeCategoriesFile, serializePowersetsFile, serializePowersFile } from './powersetFiles.ts'
import { serializePowerMessageStore } from './powersetMessages.ts'

/** The files of one powerset, under the category that its record names. */
export function buildPowersetExports(powerset: Loose<Powerset>): ExportFile[] {
  const category = textOf(powerset.categoryKey)
  return [
    serializePowersFile(category, powerset),
    serializePowersetsFile(category, [powerset]),
    serializeCategoriesFile(category, [powerset]),
    serializePowerMessageStore(category, [powerset]),
  ]
}
