import type { EntityRecord, EntityRecords, EntityType, RecordStamps } from '#ui/records/entityRecord.ts'
import { parseJsonList } from '#ui/records/parseJson.ts'
import {
  entryRow,
  extractRowId,
  findRowById,
  isListed,
  newRecordId,
  recordOf,
  type Row,
  storedFormOf,
  writeRow,
} from './entityRows.ts'
import { typeByShape } from './entityShapes.ts'
import { getFallbackStorageKey, getTableName } from './entityTables.ts'
import { formerNamesAfter } from './formerNames.ts'
import { localStore } from './localStore.ts'
import { readableRecords } from './readableRecords.ts'
import { readRow } from './readRow.ts'
import { readRecord } from './recordReaders.ts'
import { writeMakingRoom } from './storageRoom.ts'

interface Table {
  /** The stored text that the rows were read from. When the storage holds another text, the rows are read again. */
  text: string | null
  rows: readonly Row[]
  /** Stored text that can't be read as records. It is saved under a key of its own when the store is next written. */
  damaged: string
}

/** A change in progress: the rows to store, and the stores already compared with their stored text. Once is enough. */
interface Change {
  rows: Map<string, readonly Row[]>
  compared: Set<string>
}

export type NewRecord<T extends EntityType> = EntityRecords[T] & Partial<RecordStamps>

/**
 * Reads and writes all stored records, as one list of rows for each store. Every method is synchronous, so that
 * operations started together never overwrite each other's changes. Rows are kept as text, so that a save converts only
 * the record that it changes.
 */
export class LocalEntityStore {
  readonly #tables = new Map<string, Table>()
  #change: Change | undefined
  #hasWarned = false

  /** All records of a type; with `held`, only those whose text contains it. The others are not even parsed. */
  list<T extends EntityType>(entityType: T, held = ''): EntityRecord<T>[] {
    const written = JSON.stringify(held).slice(1, -1)
    const rows = this.#rows(entityType).filter(row => row.text.includes(written) && isListed(row, entityType))
    return rows.map(row => readRow(entityType, row))
  }

  get<T extends EntityType>(entityType: T, id: string | null | undefined): EntityRecord<T> | null {
    const rows = this.#rows(entityType)
    const row = findRowById(rows, id)
    if (row) return readRow(entityType, row)
    if (rows.length > 0) console.warn(notFound(entityType, id, rows))
    return null
  }

  /** Stores a record under its own id or a new one. A record that has this id already is replaced. */
  create<T extends EntityType>(entityType: T, record: NewRecord<T>): EntityRecord<T> {
    const now = new Date().toISOString()
    const stored = { ...record, id: record.id || newRecordId(), created_date: now, updated_date: now }
    this.#append(entityType, stored, entityType)
    return stored
  }

  /** Changes the fields in the patch and keeps the others. An unknown id creates the record. */
  update<T extends EntityType>(entityType: T, id: string, patch: Partial<EntityRecords[T]>): EntityRecord<T> {
    return this.atomically(() => {
      const row = findRowById(this.#rows(entityType), id)
      const found: Partial<RecordStamps> = row ? recordOf(row) : {}
      const now = new Date().toISOString()
      const stamps = { id: row?.id ?? id, created_date: found.created_date ?? now, updated_date: now }
      const stored = { ...found, ...patch, ...stamps }
      this.#append(entityType, stored, row?.type ?? entityType)
      return readRecord(entityType, stored)
    })
  }

  remove(entityType: EntityType, id: string): void {
    this.#write(entityType, rows => rows.filter(row => row.id !== id))
  }

  /**
   * Stores whole records with their own ids and dates. An existing record is replaced and keeps its place in the list.
   * Where a record of another type has the id, that one stays, because nobody has asked to replace it. `type` is null
   * when it isn't known for sure: then the fields of the record tell it, or the stored type remains.
   */
  bulkImport(entityType: EntityType, records: readonly unknown[], type: EntityType | null = entityType): void {
    const now = new Date().toISOString()
    this.#write(entityType, stored => {
      const rows = new Map(stored.map((row, index) => [row.id ?? index, row]))
      for (const record of records) {
        const id = extractRowId(record)
        if (!id || typeof record !== 'object') continue
        const given: Partial<RecordStamps> = { ...record }
        const replaced = rows.get(id)
        const known = type ?? typeByShape({ ...record })
        if (known && replaced && !isListed(replaced, known)) continue
        const before: Partial<RecordStamps> = replaced ? recordOf(replaced) : {}
        const stamps = {
          id,
          created_date: given.created_date ?? before.created_date ?? now,
          updated_date: given.updated_date ?? now,
        }
        rows.set(id, writeRow(entityType, { ...given, ...stamps }, type ?? replaced?.type))
      }
      return [...rows.values()]
    })
  }

  /** Runs several changes and stores them together. When one fails or the storage refuses them, none is stored. */
  atomically<Result>(work: () => Result): Result {
    if (this.#change) return work()
    const change: Change = { rows: new Map(), compared: new Set() }
    this.#change = change
    try {
      const result = work()
      this.#commit(change.rows)
      return result
    } finally {
      this.#change = undefined
    }
  }

  /** Returns another object after every change of the type's store: callers can tell whether to read it again. */
  state(entityType: EntityType): object {
    return this.#rows(entityType)
  }

  /** How many entries a store holds, for the diagnostics. */
  count(store: string): number {
    return this.#table(store).rows.length
  }

  /** The first record of a store, whatever its type. */
  first(store: string): Readonly<Record<string, unknown>> | undefined {
    const [row] = this.#table(store).rows
    return row && recordOf(row)
  }

  #append(entityType: EntityType, record: RecordStamps, type: EntityType) {
    const row = writeRow(entityType, record, type)
    this.#write(entityType, rows => [...rows.filter(({ id }) => id !== row.id), row])
  }

  #write(entityType: EntityType, change: (rows: readonly Row[]) => readonly Row[]) {
    this.atomically(() => {
      const rows = change(this.#rows(entityType))
      this.#change?.rows.set(getTableName(entityType), rows)
    })
  }

  #commit(changed: ReadonlyMap<string, readonly Row[]>) {
    const texts = new Map([...changed].map(([store, rows]) => [getFallbackStorageKey(store), textOf(rows)]))
    const putAside = new Map(
      [...changed.keys()].flatMap(store => {
        const { damaged } = this.#table(store)
        return damaged ? [[`${getFallbackStorageKey(store)}.unreadable.${Date.now()}`, damaged]] : []
      }),
    )
    const changes = [...changed].map(([store, after]) => ({ store, before: this.#table(store).rows, after }))
    writeMakingRoom(new Map([...texts, ...putAside, ...formerNamesAfter(changes)]))
    for (const key of putAside.keys()) console.error(`[Storage] A stored text cannot be read. It is kept as "${key}".`)
    for (const [store, rows] of changed) {
      this.#tables.set(store, { text: texts.get(getFallbackStorageKey(store)) ?? null, rows, damaged: '' })
    }
  }

  #rows(entityType: EntityType): readonly Row[] {
    if (!this.#hasWarned) {
      this.#hasWarned = true
      console.warn('[Storage] No database engine here: the local-storage fallback serves the local mode.')
    }
    const store = getTableName(entityType)
    return this.#change?.rows.get(store) ?? this.#table(store, entityType).rows
  }

  #table(store: string, entityType = store): Table {
    const known = this.#tables.get(store)
    if (known && this.#change?.compared.has(store)) return known
    this.#change?.compared.add(store)

    const text = localStore.read(getFallbackStorageKey(store))
    if (known && known.text === text) return known
    const table = readFallbackTable(store, text, entityType)
    this.#tables.set(store, table)
    return table
  }
}

const textOf = (rows: readonly Row[]) => `[${rows.map(storedFormOf).join(',')}]`

function readFallbackTable(store: string, text: string | null, entityType: string): Table {
  const entries = parseJsonList(text)
  const { records, rest } = entries ? { records: entries, rest: '' } : readableRecords(text ?? '')
  const indexed = records.map(record => entryRow(record) ?? JSON.stringify(record))
  const read = indexed.filter(entry => typeof entry !== 'string')
  const rows = read.map(({ row }) => row)
  const damaged = [rest, ...indexed.filter(entry => typeof entry === 'string')].filter(Boolean).join('\n')
  if (damaged) return { text, rows, damaged }

  for (const { row, isNew } of read) {
    if (isNew) console.warn(`[Storage] ${entityType} row without id — assigning new id ${row.id}.`)
  }
  const repaired = read.some(({ isRepaired }) => isRepaired) ? textOf(rows) : text
  const isStored = repaired === text || localStore.tryWrite(getFallbackStorageKey(store), repaired ?? '')
  return { text: isStored ? repaired : text, rows, damaged: '' }
}

function notFound(entityType: EntityType, id: string | null | undefined, rows: readonly Row[]): string {
  const keys = rows.slice(0, 1).flatMap(row => Object.keys(recordOf(row)))
  const ids = rows.flatMap(row => row.id ?? []).slice(0, 10)
  return (
    `[Storage] ${entityType} id "${id}" not found in fallback. Table has ${rows.length} row(s). ` +
    `First row keys: ${keys.join(', ') || '[none]'}. Known ids: ${ids.join(', ') || '[none]'}`
  )
}
