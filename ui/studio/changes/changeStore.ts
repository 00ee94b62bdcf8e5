import { collator } from '#ui/records/collation.ts'
import { textOf } from '#ui/records/looseValue.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import {
  CHANGE_RECORD_SCHEMA_VERSION,
  type ChangeRecord,
  changeFileNameFor,
  changeIdFor,
  type EntityRef,
  isOverridable,
  normalizeChangeRecord,
  OVERRIDABLE_ENTITY_TYPES,
} from './changeRecord.ts'
import { diffFields } from './diffFields.ts'
import type { Model } from './fieldPaths.ts'
import { updateAnimationNames } from './updateAnimationNames.ts'

export const CHANGES_DIR = 'changes'

type Storage = Pick<ProfileStorageAdapter, 'readJson' | 'writeJson' | 'deleteFile' | 'listJson'>

/** Throws if there is no storage, which only the desktop app has. */
export function assertProfileStorageAdapter(storage: Storage | undefined): asserts storage is Storage {
  if (!storage)
    throw new Error('A profile storage adapter ({ readJson, writeJson, deleteFile, listJson }) is required.')
}

export interface SaveChangeRequest {
  entityType: string
  canonicalRef: string
  canonicalFile?: string
  displayName?: string
  canonical?: Model
  override?: Model
  note?: string
}

export type SaveStatus = 'created' | 'updated' | 'reverted' | 'unchanged'

export interface SaveChangeResult {
  status: SaveStatus
  /** The record that was written. Missing if nothing was. */
  record?: ChangeRecord
  fileName: string
}

const pathOf = (fileName: string) => `${CHANGES_DIR}/${fileName}`

/** A file that can't be read counts as missing, so that a new record can replace it. */
const readChange = (storage: Storage, fileName: string) =>
  storage.readJson(pathOf(fileName)).then(normalizeChangeRecord, () => undefined)

/** Reads the change of a power or powerset as it is stored now. Throws if its file can't be read. */
export async function findChange(
  storage: Storage,
  { entityType, canonicalRef }: EntityRef,
): Promise<ChangeRecord | undefined> {
  const stored = normalizeChangeRecord(await storage.readJson(pathOf(changeFileNameFor(entityType, canonicalRef))))
  return stored && updateAnimationNames([stored])[0]
}

/** Stores the changes to a power or powerset. If nothing differs from the game's own, the stored record is deleted. */
export async function saveChange(storage: Storage | undefined, request: SaveChangeRequest): Promise<SaveChangeResult> {
  assertProfileStorageAdapter(storage)
  const entityType = request.entityType.trim()
  const canonicalRef = request.canonicalRef.trim()
  if (!isOverridable(entityType)) throw new Error(`entityType must be one of: ${OVERRIDABLE_ENTITY_TYPES.join(', ')}`)
  if (!canonicalRef) throw new Error('canonicalRef is required.')

  const { canonical, override = {} } = request
  const fileName = changeFileNameFor(entityType, canonicalRef)
  const existing = await readChange(storage, fileName)
  const diff = diffFields(canonical, override)
  if (diff.length === 0) {
    if (existing) await storage.deleteFile(pathOf(fileName))
    return { status: existing ? 'reverted' : 'unchanged', fileName }
  }

  const now = new Date().toISOString()
  const lastSegment = canonicalRef.slice(canonicalRef.lastIndexOf('.') + 1)
  const record: ChangeRecord = {
    schemaVersion: CHANGE_RECORD_SCHEMA_VERSION,
    id: changeIdFor(entityType, canonicalRef),
    entityType,
    canonicalRef,
    canonicalFile: request.canonicalFile ?? existing?.canonicalFile ?? '',
    displayName: request.displayName ?? (textOf(override.displayName) || existing?.displayName || lastSegment),
    createdAt: existing?.createdAt || now,
    updatedAt: now,
    note: request.note ?? existing?.note ?? '',
    diff,
    override,
  }
  await storage.writeJson(pathOf(fileName), record)
  return { status: existing ? 'updated' : 'created', record, fileName }
}

/** Lists the changes of a profile, sorted by reference. Other files in the folder are skipped. */
export async function listChanges(storage: Storage | undefined): Promise<ChangeRecord[]> {
  assertProfileStorageAdapter(storage)
  const names = (await storage.listJson(CHANGES_DIR)).filter(name => name.endsWith('.json'))
  const records = await Promise.all(names.map(name => readChange(storage, name)))
  return updateAnimationNames(records.filter(record => record !== undefined)).toSorted((one, other) =>
    collator.compare(one.canonicalRef, other.canonicalRef),
  )
}

/** Deletes a change, even if its file can't be read. Returns whether there was one. */
export async function deleteChange(
  storage: Storage | undefined,
  entityType: string,
  canonicalRef: string,
): Promise<boolean> {
  assertProfileStorageAdapter(storage)
  const path = pathOf(changeFileNameFor(entityType, canonicalRef))
  const isThere = await storage.readJson(path).then(
    data => data !== undefined,
    () => true,
  )
  if (isThere) await storage.deleteFile(path)
  return isThere
}
