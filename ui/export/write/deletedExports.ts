import { listFormerNames } from '#ui/data/formerNames.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { nameInFiles, namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { EXPORT_CONTRACT_FILE_NAME } from '../contracts/contractFile.ts'
import type { TreeFile } from './exportTree.ts'
import type { ExportedRecord, LastExport } from './lastExports.ts'

const isSameInFiles = (entityType: EntityType, one: string, other: string) =>
  isSameName(nameInFiles(entityType, one), nameInFiles(entityType, other))

/** Whether a record goes on with what another one was, such as one that was imported from its files. */
export const isSuccessor = (record: ExportedRecord, { entityType, name }: ExportedRecord): boolean =>
  entityType !== '' && record.entityType === entityType && isSameInFiles(entityType, record.name, name)

/** The files of an earlier export that a record was not imported from. One that was made here lacks none. */
function listUnread({ files }: LastExport, { entityType, id }: ExportedRecord): readonly TreeFile[] {
  const { importedFiles } = fieldsOf(entityType && storageManager.localProvider.get(entityType, id))
  if (!Array.isArray(importedFiles)) return []
  const read = [EXPORT_CONTRACT_FILE_NAME, ...importedFiles.map(textOf)]
  return files.filter(({ path }) => !read.some(name => isSameName(name, fileNameOf(path))))
}

/**
 * Parts an earlier export into what a record answers for and what it leaves alone: imported from some files of a deleted
 * one, it can't say what of the others is gone.
 */
export function partByImport(last: LastExport, record?: ExportedRecord): Record<'answered' | 'left', LastExport> {
  const unread = record && last.id !== record.id && isSuccessor(record, last) ? listUnread(last, record) : []
  const answered = last.files.filter(file => !unread.includes(file))
  return { answered: { ...last, files: answered }, left: { ...last, files: unread } }
}

/**
 * The exports whose record was deleted in this store. What a colleague has exported was never in it, and what another
 * record has again is not gone.
 */
export function findDeleted(exports: readonly LastExport[]): LastExport[] {
  const deleted = new Set(listFormerNames().flatMap(({ id, isDeleted }) => (isDeleted ? id : [])))
  return exports.filter(({ id }) => deleted.has(id))
}

export function hasSuccessor({ entityType, name }: ExportedRecord): boolean {
  if (!entityType) return false
  const records = storageManager.localProvider.list(entityType)
  return records.some(record => isSameInFiles(entityType, namedRecord(entityType, record).name, name))
}
