import type { EntityType } from '#ui/records/entityRecord.ts'
import { extractRowId } from './entityRows.ts'
import { isShared } from './entityTables.ts'
import { recordExportResult } from './sessionDiagnostics.ts'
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
]

export interface ProjectBackup {
  version: string
  timestamp: string
  data: Record<string, readonly object[]>
}

/** Everything that the user has made, apart from its history and drafts. */
export async function exportFullProject(): Promise<ProjectBackup> {
  const lists = await Promise.all(
    BACKUP_LISTS.map(async ([key, entityType]) => [key, await storageManager.list(entityType)] as const),
  )
  const count = lists.reduce((sum, [, records]) => sum + records.length, 0)
  recordExportResult({ fileCount: count, entityCount: count, note: 'Full project export snapshot generated.' })
  return { version: '1.0.0', timestamp: new Date().toISOString(), data: Object.fromEntries(lists) }
}

/** Merges the records of a backup file into the stores: all of them or, when one list is bad or refused, none. */
export async function importProject(text: string): Promise<void> {
  const lists = readBackup(text)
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

/** Older files hold every record of the shared store under each of its types, which then tells nothing. */
function recordsOfSeveralTypes(lists: readonly BackupList[]): ReadonlySet<string | undefined> {
  const seen = new Set<string | undefined>()
  const ids = lists.flatMap(({ entityType, records }) => (isShared(entityType) ? records.map(extractRowId) : []))
  return new Set(ids.filter(id => seen.has(id) || !seen.add(id)))
}
