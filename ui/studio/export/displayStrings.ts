import { escapeDefString } from '#ui/defs/text/defText.ts'
import { collator } from '#ui/records/collation.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { isPStringKey } from '#ui/records/messageKeys.ts'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { SERVER_CONTENT_FILE_HEADER } from './exportNames.ts'

/** A new text for one of the game's message keys. */
export interface DisplayStringEntry {
  key: string
  text: string
}

/** Lists the message keys for which a record has a new text. A field that still contains a key has none. */
export const collectDisplayStringEntries = ({ override }: Pick<ChangeRecord, 'override'>): DisplayStringEntry[] =>
  ['displayName', 'displayShortHelp', 'displayHelp']
    .map(field => ({
      key: textOf(override[`${field}Key`]).trim(),
      text: textOf(override[`${field}Raw`] ?? override[field]).trim(),
    }))
    .filter(({ key, text }) => isPStringKey(key) && text !== '' && !isPStringKey(text))

export function buildMessageStoreFragment(entries: readonly DisplayStringEntry[]): string {
  const lines = entries
    .toSorted((one, other) => collator.compare(one.key, other.key))
    .map(({ key, text }) => `${key}\t"${escapeDefString(text)}"\n`)
  return `${SERVER_CONTENT_FILE_HEADER}\n[en-us]\n${lines.join('')}`
}
