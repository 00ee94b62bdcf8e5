import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { serializeMessageStore } from '../messages/messageStore.ts'
import { firstText, ownText, textFromNames } from '../messages/ownText.ts'
import { reusableMessageKey } from '../messages/storedMessageKey.ts'
import { categoryNameKey, categoryText } from '../text/categoryKey.ts'
import { powersOf } from './powersOf.ts'
import { rememberByPower } from './rememberByPower.ts'

type Shown = Loose<Power> | Loose<Powerset>

/** A display field with the text that players read, and the text that the user gave it, if any. */
interface Message {
  field: 'displayName' | 'displayShortHelp' | 'displayHelp'
  kind: string
  text: string
  own: string | undefined
}

function readMessages(record: Shown, path: string): Message[] {
  const ownName = ownText(record, 'displayName', path)
  const ownShortHelp = ownText(record, 'displayShortHelp', path)
  const ownHelp = ownText(record, 'displayHelp', path)
  const name = ownName ?? textFromNames(record.name, path)
  return [
    { field: 'displayName', kind: 'Name', text: name, own: ownName },
    { field: 'displayShortHelp', kind: 'ShortHelp', text: ownShortHelp ?? '', own: ownShortHelp },
    { field: 'displayHelp', kind: 'Help', text: ownHelp ?? firstText(record.description) ?? '', own: ownHelp },
  ]
}

type Line = readonly [key: string, text: string]

/**
 * The texts of a record by Tessmark's own keys, the name first. A help that has none is empty, or it would count as
 * changed with the name. Those that the user wrote also get the record's stock keys.
 */
function linesOf(category: string, record: Shown, path: string, keyPath: string): Line[] {
  const messages = readMessages(record, path)
  return [
    ...messages.map(({ kind, text }): Line => [buildMessageKey(category, keyPath, kind), text]),
    ...messages.flatMap(({ field, own }): Line[] => (own ? [[reusableMessageKey(record, field), own]] : [])),
  ]
}

export const linesOfPower = rememberByPower((category, setName, power) =>
  linesOf(category, power, textOf(power.referencePath) || textOf(power.powerPath), `${setName}_${nameInFiles(power)}`),
)

/** The texts of a set itself, without those of its powers. */
export const linesOfSet = (category: string, powerset: Loose<Powerset>): Line[] =>
  linesOf(category, powerset, textOf(powerset.powersetPath), nameInFiles(powerset))

/** The string table of a category's powersets. It has a stock key only if the user wrote a text for it. */
export function serializePowerMessageStore(category: string, powersets: readonly Loose<Powerset>[]): ExportFile {
  const records = powersets.flatMap(powerset => {
    const setName = nameInFiles(powerset)
    return [linesOfSet(category, powerset), ...powersOf(powerset).map(power => linesOfPower(category, setName, power))]
  })
  const texts = new Map<string, string>([[categoryNameKey(category), categoryText(category)]])
  for (const lines of records) {
    // Players read it where a help has no text.
    const name = lines[0]?.[1] ?? ''
    for (const [key, text] of lines) if (key !== '' && !texts.has(key)) texts.set(key, text || name)
  }
  return { filename: `Player_${category}.ms`, content: serializeMessageStore(texts) }
}
