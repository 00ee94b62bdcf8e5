import type { MadeUp } from '#ui/defs/merge/madeUp.ts'
import { fieldsOf, listOf, textOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import type { TreeFile } from './exportTree.ts'

/** The folder for notes about exports. It lies at the top of the export folder, where no deploy looks for content. */
export const NOTES_FOLDER = '_tessmark'

/** What each note says of an export: its files as they were written, and what an import has made up in them. */
export interface ExportNote {
  files: readonly TreeFile[]
  madeUp?: MadeUp | undefined
}

const isText = (entry: [string, unknown]): entry is [string, string] => typeof entry[1] === 'string'

/** Reads a note; undefined if the text is none. */
export function readExportNote(text: string): ExportNote | undefined {
  const { files, madeUp } = fieldsOf(parseJson(text))
  if (!Array.isArray(files)) return undefined
  return {
    files: listOf(files)
      .map(fieldsOf)
      .map(file => ({ path: textOf(file.path), content: textOf(file.content) })),
    ...(madeUp != null && { madeUp: Object.fromEntries(Object.entries(fieldsOf(madeUp)).filter(isText)) }),
  }
}
