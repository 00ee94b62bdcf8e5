import { isStoredContent } from '#ui/defs/definitions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, isFields } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { keepNewDrafts, updateDraftsOf } from './drafts.ts'
import { extractRowId, isPackedRow, unwrapRow } from './entityRows.ts'
import { isShared } from './entityTables.ts'
import { notePastNames } from './formerNames.ts'
import { withStoredSlotIds } from './importedSlots.ts'
import { fileFirstStates, fileStates, keepOneCurrentVersion, readStoredRecords } from './importedVersions.ts'
import { type BackupList, findNewerWork, type StoredRecord, withoutOlder } from './newerWork.ts'
import { readBackupFile } from './readBackupFile.ts'
import { userRepository } from './repositories.ts'
import { recordExportResult } from './sessionDiagnostics.ts'
import { packSnapshot, snapshotOf } from './snapshots.ts'
import { storageManager } from './storageManager.ts'

type Fields = Readonly<Record<string, unknown>>

/** Drafts, the settings of this machine, and what no page stores any more. */
type LeftOut = 'Draft' | 'Settings' | 'User' | 'EntityChangeLog' | 'ModPackage' | 'ModPackageInstaller'

/** The lists of a backup file, in its order. Older files have the first eight. */
const LIST_NAMES: Readonly<Record<Exclude<EntityType, LeftOut>, string>> = {
  Powerset: 'powersets',
  Archetype: 'archetypes',
  InherentPower: 'inherentPowers',
  TemporaryPower: 'temporaryPowers',
  NPC: 'npcs',
  Animation: 'animations',
  Salvage: 'salvage',
  Recipe: 'recipes',
  Inspiration: 'inspirations',
  EnhancementSet: 'enhancementSets',
  IncarnateSlot: 'incarnateSlots',
  IncarnatePower: 'incarnatePowers',
  Template: 'templates',
  AnimationPreset: 'animationPresets',
  PFXCollection: 'pfxCollections',
  VersionBranch: 'versionBranches',
  DashboardLayout: 'dashboardLayouts',
  SavedSearch: 'savedSearches',
  Version: 'versions',
}

const BACKUP_LISTS = Object.entries(LIST_NAMES) as [EntityType, string][]

/** The number of records that are packed or unpacked at a time, which takes a few milliseconds. */
const PIECE = 20

/**
 * Lets the page react to its user before the work continues. It waits for a message, which comes at once; timers run
 * once a second, or less, while the window is hidden.
 */
const letPageAnswer = () =>
  new Promise<void>(resolve => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => {
      port1.close()
      resolve()
    }
    port2.postMessage('')
  })

/**
 * Like `map`, but with pauses in which the page can react to its user, because packing a large project takes seconds.
 */
async function mapInPieces<Item, Made>(items: readonly Item[], make: (item: Item) => Made): Promise<Made[]> {
  const made: Made[] = []
  for (let start = 0; start < items.length; start += PIECE) {
    made.push(...items.slice(start, start + PIECE).map(make))
    await letPageAnswer()
  }
  return made
}

/**
 * The record as a backup file holds it: the snapshot of a version is unpacked. Undefined when the snapshot can't be
 * read, and then the file goes without that version.
 */
function inPlainForm(record: object): object | undefined {
  const { snapshot } = fieldsOf(record)
  if (typeof snapshot !== 'string') return record
  const unpacked = snapshotOf({ snapshot })
  return unpacked && { ...record, snapshot: unpacked }
}

function writeLine(record: object): Blob | undefined {
  const plain = inPlainForm(record)
  return plain && new Blob([JSON.stringify(plain)])
}

const withCommas = (parts: readonly Blob[]) => parts.flatMap((part, index) => (index > 0 ? [',\n', part] : [part]))

/**
 * Makes a backup file of everything that the user has made, with versions but without drafts. `more` adds lists that
 * are stored elsewhere. Each record is plain JSON on a line of its own, so that the file can be read without this
 * program. The file is built from pieces, because a large project may be longer than the longest possible string.
 */
export async function exportFullProject(more: Readonly<Record<string, readonly object[]>> = {}): Promise<Blob> {
  const stored = BACKUP_LISTS.map(([type, key]) => [key, storageManager.localProvider.list(type)] as const)
  const lists: Blob[] = []
  for (const [key, records] of [...stored, ...Object.entries(more)]) {
    const lines = (await mapInPieces(records, writeLine)).filter(line => line !== undefined)
    lists.push(new Blob([`${JSON.stringify(key)}: [\n`, ...withCommas(lines), '\n]']))
  }
  const count = stored.reduce((sum, [, records]) => sum + records.length, 0)
  recordExportResult({ fileCount: count, entityCount: count, note: 'Full project export snapshot generated.' })
  const head = `{\n"version": "1.0.0",\n"timestamp": "${new Date().toISOString()}",\n"data": {\n`
  return new Blob([head, ...withCommas(lists), '\n}\n}\n'])
}

/**
 * Decides whether to go back to the file for what is newer here: the records of these names, and whatever else is in
 * the lists of the file. Undefined means to import nothing.
 */
type DecideToGoBack = (names: readonly string[], lists: Fields) => Promise<boolean | undefined>

/**
 * Merges the records of a backup file into the stores: all of them or, when one list is bad or refused, none. Returns
 * all lists of the file, because some are stored elsewhere; undefined when the user has changed their mind.
 */
export async function importProject(file: Blob, decideToGoBack: DecideToGoBack): Promise<Fields | undefined> {
  const data = checkBackup(await readBackupFile(file))
  const given = await Promise.all(readLists(data).map(withStoredSlotIds).map(packVersions))
  const newer = findNewerWork(given)
  const goesBack = await decideToGoBack(
    newer.map(({ record }) => nameOf(record)),
    data,
  )
  if (goesBack === undefined) return undefined

  const kept = goesBack ? [] : newer
  const lists = withoutOlder(given, kept)
  const unsure = recordsOfSeveralTypes(given)
  const author = await userRepository.me()
  const store = storageManager.localProvider
  keepNewDrafts(() => {
    const replaced = lists.flatMap(findReplaced)
    const returning = lists.flatMap(findReturning)
    fileFirstStates(replaced, author)
    for (const { entityType, records } of lists) {
      const isUnsure = (record: unknown) => isShared(entityType) && unsure.has(extractRowId(record))
      store.bulkImport(
        entityType,
        records.filter(record => !isUnsure(record)),
      )
      store.bulkImport(entityType, records.filter(isUnsure), null)
    }
    keepOneCurrentVersion()
    fileStates([...replaced, ...returning], 'Restored from a backup', author)
    // The file may bring later versions of a record than there are here.
    fileStates(kept.filter(isVersioned), 'Kept when a backup was imported', author)
    updateDraftsOf(replaced)
  })
  notePastNames(Array.isArray(data.versions) ? data.versions : [], readStoredRecords())
  return data
}

const isVersioned = ({ entityType }: StoredRecord) => isStoredContent(entityType)

function checkBackup(backup: unknown): Fields {
  const { version, data } = fieldsOf(backup)
  if (!version || !isFields(data)) throw new Error('Invalid project JSON')
  return data
}

const readLists = (data: Fields): BackupList[] =>
  BACKUP_LISTS.flatMap(([entityType, key]) => {
    const records = data[key]
    if (!records) return []
    if (!Array.isArray(records)) throw new Error(`Invalid project JSON: "${key}" is not a list.`)
    return { entityType, records: records.map(unwrapRow).filter(isPlain) }
  })

/**
 * Whether nothing in the record is packed. Packed records in a file are ignored, because a few characters from a
 * stranger could unpack to more than the memory holds. So are records in a second wrapper, which could hide one.
 */
const isPlain = (record: unknown) =>
  !isPackedRow(record) && typeof fieldsOf(record).snapshot !== 'string' && !isFields(fieldsOf(record).data)

/** Packs the snapshot of a version, as the store expects it. */
const withPackedSnapshot = (version: unknown) => {
  const { snapshot } = fieldsOf(version)
  return isFields(snapshot) ? { ...fieldsOf(version), snapshot: packSnapshot(snapshot) } : version
}

/** Packs the versions that aren't stored yet. A stored one never changes, and is only replaced if it can't be read. */
async function packVersions({ entityType, records }: BackupList): Promise<BackupList> {
  if (entityType !== 'Version') return { entityType, records }
  const stored = new Map(storageManager.localProvider.list('Version').map(version => [version.id, version]))
  const packed = await mapInPieces(records, record => {
    const known = stored.get(extractRowId(record) ?? '')
    return known && snapshotOf(known) ? [] : [withPackedSnapshot(record)]
  })
  return { entityType, records: packed.flat() }
}

/** The stored records that the file replaces with other content. What they hold now must stay in their history. */
function findReplaced({ entityType, records }: BackupList): StoredRecord[] {
  if (!isStoredContent(entityType)) return []
  const dates = new Map(records.map(record => [extractRowId(record), fieldsOf(record).updated_date]))
  return storageManager.localProvider
    .list(entityType)
    .filter(({ id, updated_date }) => dates.has(id) && dates.get(id) !== updated_date)
    .map(record => ({ entityType, record }))
}

/** The records that were deleted here and that the file brings back. Their history may go on after the file's state. */
function findReturning({ entityType, records }: BackupList) {
  if (!isStoredContent(entityType)) return []
  const store = storageManager.localProvider
  const deleted = new Set(store.list('Version').map(({ entityId }) => entityId))
  for (const { id } of store.list(entityType)) deleted.delete(id)
  return records.flatMap(record => {
    const id = extractRowId(record)
    return id && deleted.has(id) ? { entityType, record: { id } } : []
  })
}

/**
 * The ids that occur in lists of several types. Older files have every record of the shared store in each of these
 * lists, so that the list doesn't tell the record's type.
 */
function recordsOfSeveralTypes(lists: readonly BackupList[]): ReadonlySet<string | undefined> {
  const seen = new Set<string | undefined>()
  const ids = lists.flatMap(({ entityType, records }) =>
    isShared(entityType) ? [...new Set(records.map(extractRowId))] : [],
  )
  return new Set(ids.filter(id => seen.has(id) || !seen.add(id)))
}
