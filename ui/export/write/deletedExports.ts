import { EXPORT_CONTRACT_FILE_NAME } from '#bridge/exportContract.ts'
import { listFormerNames } from '#ui/data/formerNames.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { comparedName, namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { TreeFile } from './exportTree.ts'
import type { ExportedRecord, LastExport } from './lastExports.ts'

const isSameInFiles = (entityType: EntityType, one: string, other: string) =>
  isSameName(comparedName(entityType, one), comparedName(entityType, other))

/** Whether a record takes the place of another one with the same name, such as one that was imported from its files. */
export const isSuccessor = (record: ExportedRecord, { entityType, name }: ExportedRecord): boolean =>
  entityType !== '' && record.entityType === entityType && isSameInFiles(entityType, record.name, name)

/** The files of an earlier export that a record was not imported from. None for a record that was created here. */
function listUnread({ files }: LastExport, { entityType, id }: ExportedRecord): readonly TreeFile[] {
  const { importedFiles } = fieldsOf(entityType && storageManager.localProvider.get(entityType, id))
  if (!Array.isArray(importedFiles)) return []
  const read = [EXPORT_CONTRACT_FILE_NAME, ...importedFiles.map(textOf)]
  return files.filter(({ path }) => !read.some(name => isSameName(name, fileNameOf(path))))
}

/**
 * Splits an earlier export into files that a record may change and files that it must leave alone. A record that was
 * imported from only some files of a deleted one can't tell what is gone from the others.
 */
export function partByImport(last: LastExport, record?: ExportedRecord): Record<'answered' | 'left', LastExport> {
  const unread = record && last.id !== record.id && isSuccessor(record, last) ? listUnread(last, record) : []
  const answered = last.files.filter(file => !unread.includes(file))
  return { answered: { ...last, files: answered }, left: { ...last, files: unread } }
}

/** The exports whose record was deleted in this store. What a colleague has exported was never in it. */
export function findDeleted(exports: readonly LastExport[]): LastExport[] {
  const deleted = new Set(listFormerNames().flatMap(({ id, isDeleted }) => (isDeleted ? id : [])))
  return exports.filter(({ id }) => deleted.has(id))
}

/** Whether a stored record has the same name. Then the exported content is not gone, though its own record is. */
export function hasSuccessor({ entityType, name }: ExportedRecord): boolean {
  if (!entityType) return false
  const records = storageManager.localProvider.list(entityType)
  return records.some(record => isSameInFiles(entityType, namedRecord(entityType, record).name, name))
}
