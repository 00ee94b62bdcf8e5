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

/** The class that was read last. A form needs it at each keystroke, and reading its long text takes time. */
let lastRead: { text: string; entry: ArchetypeCatalogEntry | undefined } | undefined

/** Reads the class that an archetype was imported from. Its tables are only in the imported text. */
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

/** The fields that an imported class has no values for. Null removes their lines. */
export function emptiedFields(archetype: Archetype, { header }: ArchetypeCatalogEntry): Record<string, null> {
  if (!isImported(archetype)) return {}
  const { DisplayShortHelp, DisplayHelp } = ownTexts(archetype)
  const helps = Object.entries({ DisplayShortHelp, DisplayHelp }).filter(
    ([key, text]) => text === undefined && !isPStringKey(header[key] ?? ''),
  )
  const empty = EMPTIABLE.filter(([, field]) => !textOf(archetype[field]).trim())
  return Object.fromEntries([...helps, ...empty].map(([key]) => [key, null]))
}

/** The stock message keys that an imported class still uses, because the record has no text to replace them. */
export function keptMessageKeys(archetype: Archetype, { header }: ArchetypeCatalogEntry): Record<string, string> {
  if (isClonedOrRenamed(archetype)) return {}
  const texts = ownTexts(archetype)
  const kept = Object.entries(texts).map(([key, text]) => [key, text === undefined ? header[key] : undefined] as const)
  return Object.fromEntries(kept.flatMap(([key, value]) => (value && isPStringKey(value) ? [[key, value]] : [])))
}
