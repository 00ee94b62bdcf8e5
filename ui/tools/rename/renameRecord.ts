/*
 * Renames a stored record outside its form in two steps. `planRename` checks the new name and
 * scans for references without writing anything, and `renameRecord` takes that list and writes the
 * references, the record and their versions in one go. Time may pass between the two, so the
 * second step reads the record again and applies the changes to what is stored by then.
 */
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { updateWithDraft } from '#ui/data/drafts.ts'
import { userRepository } from '#ui/data/repositories.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { fileVersion } from '#ui/data/versions.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import { definedNames } from '#ui/records/definedNames.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { isTaken } from '#ui/records/nextCopyName.ts'
import { renamedFields } from '#ui/records/renamedFields.ts'
import { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
import {
  applyRenameReferences,
  followOwnNames,
  type RenameUpdate,
  scanRenameReferences,
  underName,
} from './renameReferences.ts'

/** Whether the records of a type can be renamed outside their form, which also updates the references to them. */
const IS_RENAMED: Readonly<Record<StoredContentType | 'Template', boolean>> = {
  Powerset: true,
  Archetype: true,
  NPC: true,
  InherentPower: true,
  TemporaryPower: true,
  IncarnatePower: false,
  Inspiration: true,
  Animation: true,
  Salvage: true,
  Recipe: true,
  EnhancementSet: false,
  Template: true,
}

type RenamedType = keyof typeof IS_RENAMED

/**
 * `Object.hasOwn` keeps out inherited keys such as "toString", which the lookup alone would find.
 * A type that is listed as false is refused as well.
 */
export const canRename = (entityType: string): entityType is RenamedType =>
  Object.hasOwn(IS_RENAMED, entityType) && IS_RENAMED[entityType as RenamedType]

const NOT_STORED = 'The record is no longer stored.'

/**
 * The record is found by `entityId`; `oldName` only serves the text of the versions.
 */
export interface Renaming {
  entityType: string
  entityId: string
  oldName: string
  newName: string
}

function renamedType(entityType: string): RenamedType {
  if (!canRename(entityType)) throw new Error(`No repository found for entity type: ${entityType}`)
  return entityType
}

/** Returns what a rename would change. Throws if another record of the type has the name. */
export async function planRename({ entityType, entityId, newName }: Renaming): Promise<readonly RenameUpdate[]> {
  const records = await storageManager.list(renamedType(entityType))
  const before = records.find(({ id }) => id === entityId)
  if (!before) throw new Error(NOT_STORED)
  // The record as it would be, with references to itself updated. Nothing is stored yet.
  const after = underName(entityType, before, newName)
  // Leaves out the record itself, so it may keep names of its own parts or change only the case of
  // its name.
  const taken = records.filter(({ id }) => id !== entityId).flatMap(other => definedNames(entityType, other))
  // One record can define several names. A mechanic renamed to "Rage" also defines `Rage_Buff`,
  // and each of them has to be free.
  const clash = definedNames(entityType, after).find(name => isTaken(name, taken))
  if (clash) throw new Error(`"${clash}" is already used by another ${entityType}.`)
  // The scan needs the catalog to tell the game's own classes apart, and it cannot wait for it,
  // being synchronous.
  await loadArchetypeCatalog()
  return scanRenameReferences({ entityType, before, after })
}

/** Renames a record, updates the references to it and files a version of each. If one write fails, nothing changes. */
export async function renameRecord(renaming: Renaming, updates: readonly RenameUpdate[]) {
  const { entityType, entityId, oldName, newName } = renaming
  const type = renamedType(entityType)
  // Awaited up front, because the block below runs synchronously and must not be left halfway.
  const author = await userRepository.me()
  const store = storageManager.localProvider
  const summary = `"${oldName}" renamed to "${newName}"`

  store.atomically(() => {
    // Read anew, since the record may have been changed or deleted after the plan was made.
    // Throwing here comes before the first write.
    const record = store.get(type, entityId)
    if (!record) throw new Error(NOT_STORED)
    applyRenameReferences(updates, summary, author)
    // Runs on the stored record and on a draft of it, so `now` may hold typed text that has to
    // stay. The old names are taken from the stored record in either case.
    const rename = (now: object) =>
      followOwnNames({ entityType, before: record, after: { ...now, ...renamedFields(type, now, newName) } })
    const snapshot = updateWithDraft<EntityType>(type, record, rename)
    fileVersion({ entityType, entityId, summary, snapshot }, author)
  })
  // Done after the block, so that a failed rename refreshes nothing. The set makes sure that a
  // type with several updated records is refreshed once.
  await Promise.all([...new Set([type, ...updates.map(update => update.entityType)])].map(refreshRecords))
}
