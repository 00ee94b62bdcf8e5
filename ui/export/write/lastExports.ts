import { isEntityType } from '#ui/data/entityTables.ts'
import type { MadeUp } from '#ui/defs/merge/madeUp.ts'
import { findKind } from '#ui/kit/contentKinds.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { sanitizeExportFileName } from './exportNames.ts'
import { NOTES_FOLDER, readExportNote } from './exportNotes.ts'
import type { TreeFile } from './exportTree.ts'
import { readNotesIn } from './folderFiles.ts'
import type { FolderChange } from './writeWholly.ts'

/** A record as it was when it was exported. */
export interface ExportedRecord {
  /** Empty when the record wasn't stored. */
  id: string
  entityType: EntityType | ''
  /** The internal name. */
  name: string
  /** What an import has made up for the record. A deploy reads it in the note. */
  madeUp?: MadeUp | undefined
}

/** What an export notes of its record; undefined when that isn't stored. */
export function exportedRecord(
  kind: string,
  record: { readonly id?: string | null; readonly madeUp?: MadeUp },
): ExportedRecord | undefined {
  const entityType = findKind(kind)?.storedAs
  const { id, madeUp } = record
  return id && entityType ? { id, entityType, name: namedRecord(entityType, record).name, madeUp } : undefined
}

/** The files that the last export of a record wrote into a folder, with the content that they had. */
export interface LastExport extends ExportedRecord {
  files: readonly TreeFile[]
  /** The record was deleted, and the user wants to keep its files. */
  isKept?: boolean
}

/** The path of the note about a record's last export. */
export const memoryPathOf = ({ id }: ExportedRecord): string =>
  `${NOTES_FOLDER}/${sanitizeExportFileName(id, 'not stored')}.json`

/** The change that writes the note about an export, for the next export to read. */
export const rememberExport = (last: LastExport): FolderChange => ({
  path: memoryPathOf(last),
  data: JSON.stringify(last, null, 1),
})

function readLastExport(text: string): LastExport | undefined {
  const note = readExportNote(text)
  if (!note) return undefined
  const { id, entityType, name, isKept } = fieldsOf(parseJson(text))
  return {
    ...note,
    id: textOf(id),
    entityType: isEntityType(entityType) ? entityType : '',
    name: textOf(name),
    ...(isKept === true && { isKept }),
  }
}

/** Reads the notes about the last exports of all records into a folder. */
export async function readLastExports(top: FileSystemDirectoryHandle): Promise<LastExport[]> {
  const texts = await readNotesIn(top, NOTES_FOLDER)
  return texts.flatMap(text => readLastExport(text) ?? [])
}
