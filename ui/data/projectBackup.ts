import type { EntityRecord, EntityType } from '#ui/records/entityRecord.ts'
import { extractRowId } from './entityRows.ts'
import { isShared } from './entityTables.ts'
import { latestVersion } from './repositories.ts'
import { recordExportResult } from './sessionDiagnostics.ts'
import { snapshotOf, withPackedSnapshot } from './snapshots.ts'
import { storageManager } from './storageManager.ts'

/** The lists of a backup file, in its order. Older files have the first eight. */
const BACKUP_LISTS: readonly (readonly [key: string, entityType: EntityType])[] = [
  ['powersets', 'Powerset'],
  ['archetypes', 'Archetype'],
  ['inherentPowers', 'InherentPower'],
  ['temporaryPowers', 'TemporaryPower'],
  ['npcs', 'NPC'],
  ['animations', 'Animation'],
  ['salvage', 'Salvage'],
  ['recipes', 'Recipe'],
  ['inspirations', 'Inspiration'],
  ['enhancementSets', 'EnhancementSet'],
  ['incarnateSlots', 'IncarnateSlot'],
  ['incarnatePowers', 'IncarnatePower'],
  ['templates', 'Template'],
  ['animationPresets', 'AnimationPreset'],
  ['pfxCollections', 'PFXCollection'],
  ['versionBranches', 'VersionBranch'],
  ['dashboardLayouts', 'DashboardLayout'],
  ['savedSearches', 'SavedSearch'],
  ['versions', 'Version'],
]

export interface ProjectBackup {
  version: string
  timestamp: string
  data: Record<string, readonly object[]>
}

/** As many versions as are packed or unpacked within a few milliseconds. */
const PIECE = 20

/** Lets the page answer its user. A message comes at once; timers run once a second, or less, while the window is hidden. */
const letPageAnswer = () =>
  new Promise<void>(resolve => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => {
      port1.close()
      resolve()
    }
    port2.postMessage('')
  })

/** The versions of years take seconds to pack: in between the page answers its user. */
async function mapInPieces<Item, Made>(items: readonly Item[], make: (item: Item) => Made): Promise<Made[]> {
  const made: Made[] = []
  for (let start = 0; start < items.length; start += PIECE) {
    made.push(...items.slice(start, start + PIECE).map(make))
    await letPageAnswer()
  }
  return made
}

/** In a file versions stand in plain form: it can be read without this program. */
async function listForFile(entityType: EntityType): Promise<readonly object[]> {
  if (entityType !== 'Version') return storageManager.list(entityType)
  const versions = await storageManager.list(entityType)
  return mapInPieces(versions, version => ({ ...version, snapshot: snapshotOf(version) ?? version.snapshot }))
}

/** Everything that the user has made, with its history and without drafts. */
export async function exportFullProject(): Promise<ProjectBackup> {
  const lists = await Promise.all(
    BACKUP_LISTS.map(async ([key, entityType]) => [key, await listForFile(entityType)] as const),
  )
  const count = lists.reduce((sum, [, records]) => sum + records.length, 0)
  recordExportResult({ fileCount: count, entityCount: count, note: 'Full project export snapshot generated.' })
  return { version: '1.0.0', timestamp: new Date().toISOString(), data: Object.fromEntries(lists) }
}

/** Merges the records of a backup file into the stores: all of them or, when one list is bad or refused, none. */
export async function importProject(text: string): Promise<void> {
  const lists = await Promise.all(readBackup(text).map(packVersions))
  const unsure = recordsOfSeveralTypes(lists)
  const store = storageManager.localProvider
  store.atomically(() => {
    for (const { entityType, records } of lists) {
      const isUnsure = (record: unknown) => isShared(entityType) && unsure.has(extractRowId(record))
      store.bulkImport(
        entityType,
        records.filter(record => !isUnsure(record)),
      )
      store.bulkImport(entityType, records.filter(isUnsure), null)
    }
    keepOneCurrentVersion(store.list('Version'))
  })
}

interface BackupList {
  entityType: EntityType
  records: readonly unknown[]
}

function readBackup(text: string): BackupList[] {
  const backup: unknown = JSON.parse(text)
  const { version, data }: { version?: unknown; data?: unknown } = Object(backup)
  if (!version || !data || typeof data !== 'object' || Array.isArray(data)) throw new Error('Invalid project JSON')

  const lists = new Map<string, unknown>(Object.entries(data))
  return BACKUP_LISTS.flatMap(([key, entityType]) => {
    const records = lists.get(key)
    if (!records) return []
    if (!Array.isArray(records)) throw new Error(`Invalid project JSON: "${key}" is not a list.`)
    return { entityType, records }
  })
}

const packVersions = async ({ entityType, records }: BackupList): Promise<BackupList> => ({
  entityType,
  records: entityType === 'Version' ? await mapInPieces(records, withPackedSnapshot) : records,
})

/** Older files hold every record of the shared store under each of its types, which then tells nothing. */
function recordsOfSeveralTypes(lists: readonly BackupList[]): ReadonlySet<string | undefined> {
  const seen = new Set<string | undefined>()
  const ids = lists.flatMap(({ entityType, records }) => (isShared(entityType) ? records.map(extractRowId) : []))
  return new Set(ids.filter(id => seen.has(id) || !seen.add(id)))
}

/** The file and the store may both have gone on from the same version. */
function keepOneCurrentVersion(versions: readonly EntityRecord<'Version'>[]): void {
  for (const { id, entityType, entityId, isCurrentVersion } of versions) {
    if (isCurrentVersion && latestVersion(versions, entityType, entityId)?.id !== id)
      storageManager.localProvider.update('Version', id, { isCurrentVersion: false })
  }
}
