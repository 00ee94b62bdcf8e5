import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { firstText, ownText } from '../messages/ownText.ts'
import { readClassFile } from './readClassFile.ts'
import { isClonedOrRenamed } from '../messages/storedMessageKey.ts'

type Archetype = Loose<ArchetypeRecord>

/** A form writes its class anew at each keystroke, and the text of an imported one is long. */
let lastRead: { text: string; entry: ArchetypeCatalogEntry | undefined } | undefined

/** The class that an archetype was read from. Its tables stand nowhere but in the text that came with it. */
export function findImportedClass({ defFileContent }: Archetype): ArchetypeCatalogEntry | undefined {
  const text = textOf(defFileContent)
  if (lastRead?.text !== text) lastRead = { text, entry: readClassFile('', text) }
  return lastRead.entry?.attribTableOrder.length ? lastRead.entry : undefined
}

/** The keys of the game's texts that an imported class goes on using: those in whose place the record has no text. */
export function keptMessageKeys(archetype: Archetype, { header }: ArchetypeCatalogEntry): Record<string, string> {
  if (isClonedOrRenamed(archetype)) return {}
  const { description, displayShortHelp, displayShortHelpRaw, displayHelp, displayHelpRaw } = archetype
  const texts = {
    DisplayName: ownText(archetype, 'displayName', ''),
    DisplayShortHelp: firstText(displayShortHelpRaw, displayShortHelp, description),
    DisplayHelp: firstText(displayHelpRaw, displayHelp, description),
  }
  const kept = Object.entries(texts).map(([key, text]) => [key, text === undefined ? header[key] : undefined] as const)
  return Object.fromEntries(kept.flatMap(([key, value]) => (value && isPStringKey(value) ? [[key, value]] : [])))
}
