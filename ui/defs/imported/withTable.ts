import type { ExportFile } from '#ui/records/exportFile.ts'
import type { ImportedText } from '#ui/records/importedText.ts'
import { isStringTable } from '../merge/sharedFiles.ts'
import { serializeMessageStore } from '../messages/messageStore.ts'
import { messagesNamedIn } from '../messages/messageTexts.ts'
import { listDefBlockNames } from '../text/defBlocks.ts'

/**
 * Adds a string table to the files of a kind that has none. Such kinds have their texts in the definition itself, but
 * an imported one may refer to keys.
 */
export function withTable(files: ExportFile[], { messages = {} }: ImportedText): ExportFile[] {
  if (files.some(({ filename }) => isStringTable(filename))) return files
  const contents = files.map(({ content }) => content)
  const named = messagesNamedIn(contents, messages)
  const [path = ''] = listDefBlockNames(files[0]?.content ?? '', 'Power')
  const [category] = path.split('.')
  if (named.length === 0 || !category) return files
  return [...files, { filename: `Player_${category}.ms`, content: serializeMessageStore(new Map(named)) }]
}
