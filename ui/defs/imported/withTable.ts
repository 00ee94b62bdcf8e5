import type { ExportFile } from '#ui/records/exportFile.ts'
import type { ImportedText } from '#ui/records/importedText.ts'
import { isStringTable } from '../merge/sharedFiles.ts'
import { serializeMessageStore } from '../messages/messageStore.ts'
import { listDefBlockNames } from '../text/defBlocks.ts'

/** Some kinds hold their texts themselves. One that came with keys takes along the table that explains them. */
export function withTable(files: ExportFile[], { messages = {} }: ImportedText): ExportFile[] {
  if (files.some(({ filename }) => isStringTable(filename))) return files
  const named = Object.entries(messages).filter(([key]) => files.some(({ content }) => content.includes(`"${key}"`)))
  const [path = ''] = listDefBlockNames(files[0]?.content ?? '', 'Power')
  const [category] = path.split('.')
  if (named.length === 0 || !category) return files
  return [...files, { filename: `Player_${category}.ms`, content: serializeMessageStore(new Map(named)) }]
}
