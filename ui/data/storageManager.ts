/*
 * Puts a promise-based front before a synchronous record store in the browser. Record calls pass
 * straight through to one `LocalEntityStore`, so an error that it throws reaches the caller as a
 * rejected promise. The mode and the cloud flags are constants, and the database path is a setting
 * of its own that only the diagnostics here use.
 */
import type { EntityRecord, EntityRecords, EntityType } from '#ui/records/entityRecord.ts'
import { LocalEntityStore, type NewRecord } from './entityStore.ts'
import { localStore } from './localStore.ts'
import { storageDiagnostics, type StorageDiagnostics } from './storageDiagnostics.ts'

const DATABASE_PATH_KEY = 'sqliteDbPath'
const DEFAULT_DATABASE_PATH = 'tessmark.db'

/** A label for the diagnostics: records stay in the page's local storage whatever it says. */
export const getDatabasePath = () => localStore.read(DATABASE_PATH_KEY) || DEFAULT_DATABASE_PATH

/** Stores the path as typed. An empty one goes back to the default. */
export function setDatabasePath(path: string): void {
  // Trimming serves the test only: ' a.db ' is stored with its spaces, while a path of blanks
  // removes the key, so that `getDatabasePath` falls back.
  if (path.trim()) localStore.write(DATABASE_PATH_KEY, path)
  else localStore.remove(DATABASE_PATH_KEY)
}

export interface StorageManagerDiagnostics {
  mode: 'local'
  cloudEnabled: false
  localProviderEnabled: true
  cloudProviderActive: false
  dbPath: string
  sqlite: StorageDiagnostics
}

/** The way to stored records for all code outside this folder. */
export class StorageManager {
  /**
   * Public because `atomically` takes synchronous steps: code that must store several records
   * together, as `replaceCurrent` does with two versions, calls this store directly.
   */
  readonly localProvider = new LocalEntityStore()
  readonly mode = 'local'

  async list<T extends EntityType>(entityType: T): Promise<EntityRecord<T>[]> {
    return this.localProvider.list(entityType)
  }

  async get<T extends EntityType>(entityType: T, id: string | null | undefined): Promise<EntityRecord<T> | null> {
    return this.localProvider.get(entityType, id)
  }

  async create<T extends EntityType>(entityType: T, record: NewRecord<T>): Promise<EntityRecord<T>> {
    return this.localProvider.create(entityType, record)
  }

  async update<T extends EntityType>(
    entityType: T,
    id: string,
    patch: Partial<EntityRecords[T]>,
  ): Promise<EntityRecord<T>> {
    return this.localProvider.update(entityType, id, patch)
  }

  async remove(entityType: EntityType, id: string): Promise<void> {
    this.localProvider.remove(entityType, id)
  }

  async bulkImport(entityType: EntityType, records: readonly unknown[]): Promise<void> {
    this.localProvider.bulkImport(entityType, records)
  }

  getMode() {
    return this.mode
  }

  /** Ignores the given mode, because there is only one. */
  setMode(_mode: unknown): void {
    localStore.write('storageMode', this.mode)
  }

  async getDiagnostics(): Promise<StorageManagerDiagnostics> {
    // Read once, so that the path in the result and the one given to `storageDiagnostics` are the
    // same.
    const dbPath = getDatabasePath()
    return {
      mode: this.mode,
      cloudEnabled: false,
      localProviderEnabled: true,
      cloudProviderActive: false,
      dbPath,
      sqlite: storageDiagnostics(this.localProvider, dbPath),
    }
  }
}

export const storageManager = new StorageManager()

export const getStorageMode = () => storageManager.getMode()
export const isCloudEnabled = (_mode?: unknown) => false
