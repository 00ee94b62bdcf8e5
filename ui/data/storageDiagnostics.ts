/*
 * Sums up the local stores for diagnostics: how many records the listed stores hold, and the main
 * fields of the first project. `storageDiagnostics` answers even when reading throws, with a
 * report that says so.
 */
import type { LocalEntityStore } from './entityStore.ts'

/** What the diagnostics page and package tell about the stores. */
export interface StorageDiagnostics {
  initialized: false
  backend: 'local-storage-fallback' | 'unknown'
  connectionStatus: 'not-initialized' | 'error'
  dbPath: string
  schemaVersion: 'unknown'
  tableCounts: Record<string, number>
  activeProject: ActiveProject | null
}

interface ActiveProject {
  id: unknown
  name: unknown
  created_date: unknown
  updated_date: unknown
  schema_version: unknown
}

const COUNTED_STORES = [
  'projects',
  'powersets',
  'archetypes',
  'incarnates',
  'enhancements',
  'templates',
  'drafts',
  'versions',
  'incarnate_slots',
  'incarnate_powers',
]

export function storageDiagnostics(store: LocalEntityStore, dbPath: string): StorageDiagnostics {
  // `as const` keeps the exact values `false` and 'unknown', which the interface demands.
  const fixed = { initialized: false, dbPath, schemaVersion: 'unknown' } as const
  try {
    return {
      ...fixed,
      backend: 'local-storage-fallback',
      connectionStatus: 'not-initialized',
      tableCounts: Object.fromEntries(COUNTED_STORES.map(name => [name, store.count(name)])),
      activeProject: activeProject(store),
    }
  } catch {
    // A single failing store discards all counts, also those already read: the report is complete
    // or empty.
    return { ...fixed, backend: 'unknown', connectionStatus: 'error', tableCounts: {}, activeProject: null }
  }
}

/**
 * An empty id or name is replaced as well as a missing one, whereas the other fields turn to null
 * only when missing. Without a project the result is null.
 */
function activeProject(store: LocalEntityStore): ActiveProject | null {
  const project = store.first('projects')
  return (
    (project && {
      id: project.id || 'local-project',
      name: project.name || 'Local Project',
      created_date: project.created_date ?? null,
      updated_date: project.updated_date ?? null,
      schema_version: project.schema_version ?? null,
    }) ??
    null
  )
}
