import { fieldsOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'

async function* linesOf(file: Blob): AsyncGenerator<string> {
  const reader = file.stream().pipeThrough(new TextDecoderStream()).getReader()
  let line = ''
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    const [rest = '', ...next] = piece.value.split('\n')
    line += rest
    for (const begun of next) {
      yield line
      line = begun
    }
  }
  yield line
}

const LIST_START = /^"(\w+)": \[$/

/**
 * Reads a backup file. A file of this program has one record on each line and is parsed line by line, because it may be
 * longer than the longest possible string. Any other file is parsed as a whole.
 */
export async function readBackupFile(file: Blob): Promise<unknown> {
  const lists: Record<string, unknown[]> = {}
  let list: unknown[] | undefined
  let rest = ''
  for await (const line of linesOf(file)) {
    const record = list && line.startsWith('{"') && parseJson(line.replace(/,$/, ''))
    if (record) {
      list?.push(record)
      continue
    }
    rest += `${line}\n`
    const [, name] = LIST_START.exec(line) ?? []
    list = name ? (lists[name] = []) : undefined
  }
  const backup = parseJson(rest)
  if (backup === undefined) throw new Error('The file is damaged, cut off or no backup. Nothing was imported.')
  const { data } = fieldsOf(backup)
  return Object.keys(lists).length > 0 ? { ...fieldsOf(backup), data: { ...fieldsOf(data), ...lists } } : backup
}
