import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { importedTextOf, isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import { firstText, ownText } from '../messages/ownText.ts'
import { isClonedOrRenamed } from '../messages/storedMessageKey.ts'
import { withOurKeys } from '../text/keySpelling.ts'
import { readClassFile } from './readClassFile.ts'

type Archetype = Loose<ArchetypeRecord>

/** A form writes its class anew at each keystroke, and the text of an imported one is long. */
let lastRead: { text: string; entry: ArchetypeCatalogEntry | undefined } | undefined

/** The class that an archetype was read from. Its tables stand nowhere but in the text that came with it. */
export function findImportedClass(archetype: Archetype): ArchetypeCatalogEntry | undefined {
  const text = importedTextOf(archetype)?.text ?? textOf(archetype.defFileContent)
  if (lastRead?.text !== text) lastRead = { text, entry: readClassFile('', withOurKeys(text)) }
  return lastRead.entry?.attribTableOrder.length ? lastRead.entry : undefined
}

function ownTexts(archetype: Archetype) {
  const { description, displayShortHelp, displayShortHelpRaw, displayHelp, displayHelpRaw } = archetype
  return {
    DisplayName: ownText(archetype, 'displayName', ''),
    DisplayShortHelp: firstText(displayShortHelpRaw, displayShortHelp, description),
    DisplayHelp: firstText(displayHelpRaw, displayHelp, description),
  }
}

const EMPTIABLE = [
  ['PrimaryCategory', 'primaryCategory'],
  ['SecondaryCategory', 'secondaryCategory'],
  ['PowerPoolCategory', 'powerPoolCategory'],
  ['Icon', 'icon'],
  ['AllowedOrigins', 'allowedOrigins'],
  ['SpecialRestrictions', 'specialRestrictions'],
  ['ConnectHpAndStatus', 'connectHpAndStatus'],
] as const

/** The lines that an imported class lacks, or has lost: null takes each away. A key of the game's is no text to empty. */
export function emptiedFields(archetype: Archetype, { header }: ArchetypeCatalogEntry): Record<string, null> {
  if (!isImported(archetype)) return {}
  const { DisplayShortHelp, DisplayHelp } = ownTexts(archetype)
  const helps = Object.entries({ DisplayShortHelp, DisplayHelp }).filter(
    ([key, text]) => text === undefined && !isPStringKey(header[key] ?? ''),
  )
  const empty = EMPTIABLE.filter(([, field]) => !textOf(archetype[field]).trim())
  return Object.fromEntries([...helps, ...empty].map(([key]) => [key, null]))
}

/** The keys of the game's texts that an imported class goes on using: those in whose place the record has no text. */
export function keptMessageKeys(archetype: Archetype, { header }: ArchetypeCatalogEntry): Record<string, string> {
  if (isClonedOrRenamed(archetype)) return {}
  const texts = ownTexts(archetype)
  const kept = Object.entries(texts).map(([key, text]) => [key, text === undefined ? header[key] : undefined] as const)
  return Object.fromEntries(kept.flatMap(([key, value]) => (value && isPStringKey(value) ? [[key, value]] : [])))
}
