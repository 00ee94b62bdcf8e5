import { fieldsOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'

type Fields = Readonly<Record<string, unknown>>

/** The position behind the object that begins at `start`; 0 when it isn't closed. */
function endOfObject(text: string, start: number): number {
  let depth = 0
  for (let at = start; at < text.length; at++) {
    const character = text[at]
    if (character === '"') {
      at = endOfText(text, at)
      if (at < 0) return 0
    } else if (character === '{') depth += 1
    else if (character === '}' && --depth === 0) return at + 1
  }
  return 0
}

/** The position of the closing quote of the string that begins at `start`, or -1. */
function endOfText(text: string, start: number): number {
  for (let at = start + 1; at < text.length; at++) {
    if (text[at] === '\\') at += 1
    else if (text[at] === '"') return at
  }
  return -1
}

/** Parses a record. Undefined without an id and date from the store: then it is only a part of a broken record. */
function readStamped(text: string): Fields | undefined {
  const record = fieldsOf(parseJson(text))
  return typeof record.id === 'string' && typeof record.created_date === 'string' ? record : undefined
}

/** Finds the records that are still complete in the text of a damaged list. `rest` is the text without them. */
export function readableRecords(text: string): { records: Fields[]; rest: string } {
  const records: Fields[] = []
  let rest = ''
  let restStart = 0
  for (let start = text.indexOf('{'); start >= 0;) {
    const end = endOfObject(text, start)
    const record = readStamped(text.slice(start, end))
    if (record) {
      records.push(record)
      rest += text.slice(restStart, start)
      restStart = end
    }
    start = text.indexOf('{', record ? end : start + 1)
  }
  return { records, rest: rest + text.slice(restStart) }
}
