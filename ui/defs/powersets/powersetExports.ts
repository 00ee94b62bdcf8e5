/*
 * Turns one powerset into its four export files: powers, powersets, categories and the message
 * table. The four writers run first, and their finished files then go through `fitMessages` if the
 * set or one of its powers carries imported text.
 */
import type { ExportFile } from '#ui/records/exportFile.ts'
import { importedTextOf } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { fitMessages } from '../imported/ownMessages.ts'
import { serializeCategoriesFile, serializePowersetsFile, serializePowersFile } from './powersetFiles.ts'
import { serializePowerMessageStore } from './powersetMessages.ts'
import { powersOf } from './powersOf.ts'

/** The imported texts of the set and its powers. */
const importedTexts = (powerset: Loose<Powerset>) =>
  [powerset, ...powersOf(powerset)].flatMap(one => importedTextOf(fieldsOf(one)) ?? [])

/** The files of one powerset, under the category that its record names. */
export function buildPowersetExports(powerset: Loose<Powerset>): ExportFile[] {
  const category = textOf(powerset.categoryKey)
  const imported = importedTexts(powerset)
  const files = [
    serializePowersFile(category, powerset),
    serializePowersetsFile(category, [powerset]),
    serializeCategoriesFile(category, [powerset]),
    serializePowerMessageStore(category, [powerset]),
  ]
  // The set comes first in `imported`, so where two texts share a message key, the one from the
  // later power wins.
  const messages = Object.assign({}, ...imported.map(one => one.messages))
  return imported.length > 0 ? fitMessages(files, messages) : files
}
