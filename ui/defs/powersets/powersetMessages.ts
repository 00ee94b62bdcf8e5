import type { ExportFile } from '#ui/records/exportFile.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'
import { serializeMessageStore } from '../messages/messageStore.ts'
import { firstText, ownText, textFromNames } from '../messages/ownText.ts'
import { categoryNameKey } from './powersetFiles.ts'
import { powersOf } from './powersOf.ts'
import { reusableMessageKey } from '../messages/storedMessageKey.ts'

type Shown = Loose<Power> | Loose<Powerset>

/** A display field with the text that players read, and the text that the user gave it, if any. */
interface Message {
  field: 'displayName' | 'displayShortHelp' | 'displayHelp'
  kind: string
  text: string
  own: string | undefined
}

function readMessages(record: Shown, path: string): Message[] {
  const fromNames = textFromNames(record.name, path)
  const ownName = ownText(record, 'displayName', path)
  const ownShortHelp = ownText(record, 'displayShortHelp', path)
  const ownHelp = ownText(record, 'displayHelp', path)
  const name = ownName ?? fromNames
  const help = ownHelp ?? firstText(record.description) ?? (fromNames || name)
  return [
    { field: 'displayName', kind: 'Name', text: name, own: ownName },
    { field: 'displayShortHelp', kind: 'ShortHelp', text: ownShortHelp ?? name, own: ownShortHelp },
    { field: 'displayHelp', kind: 'Help', text: help, own: ownHelp },
  ]
}

/**
 * The string table of a category's powersets. A stock key gets a line only with a text of the record's own: the others
 * keep the text that the game has for them.
 */
export function serializePowerMessageStore(category: string, powersets: readonly Loose<Powerset>[]): ExportFile {
  const texts = new Map<string, string>()
  const add = (key: string, text: string) => {
    if (key !== '' && !texts.has(key)) texts.set(key, text)
  }
  const addRecord = (record: Shown, path: string, keyPath: string) => {
    const messages = readMessages(record, path)
    for (const { kind, text } of messages) add(buildMessageKey(category, keyPath, kind), text)
    for (const { field, own } of messages) if (own) add(reusableMessageKey(record, field), own)
  }

  add(categoryNameKey(category), category)
  for (const powerset of powersets) {
    const setName = sanitizeIdentifier(powerset.name)
    addRecord(powerset, textOf(powerset.powersetPath), setName)
    for (const power of powersOf(powerset)) {
      const path = textOf(power.referencePath) || textOf(power.powerPath)
      addRecord(power, path, `${setName}_${sanitizeIdentifier(power.name)}`)
    }
  }
  return { filename: `Player_${category}.ms`, content: serializeMessageStore(texts) }
}
