import type { ExportFile } from '#ui/records/exportFile.ts'
import { importedTextOf } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { fitMessages } from '../imported/ownMessages.ts'
import { serializeCategoriesFile, serializePowersetsFile, serializePowersFile } from './powersetFiles.ts'
import { serializePowerMessageStore } from './powersetMessages.ts'
import { powersOf } from './powersOf.ts'

/** The texts that were imported with the set and its powers, by their message keys. */
const importedMessages = (powerset: Loose<Powerset>) =>
  Object.assign({}, ...[powerset, ...powersOf(powerset)].map(one => importedTextOf(fieldsOf(one))?.messages))

/** The files of one powerset, under the category that its record names. */
export function buildPowersetExports(powerset: Loose<Powerset>): ExportFile[] {
  const category = textOf(powerset.categoryKey)
  const messages = importedMessages(powerset)
  const files = [
    serializePowersFile(category, powerset),
    serializePowersetsFile(category, [powerset]),
    serializeCategoriesFile(category, [powerset]),
    serializePowerMessageStore(category, [powerset]),
  ]
  return Object.keys(messages).length > 0 ? fitMessages(files, messages) : files
}
