import { decodeAddress } from '#ui/records/decodeAddress.ts'
import type { EntityType, RecordStamps } from '#ui/records/entityRecord.ts'
import { isFields } from '#ui/records/looseValue.ts'
import { typeByShape } from './entityShapes.ts'
import { isEntityType, isShared } from './entityTables.ts'
import { packText, unpackText } from './packedText.ts'

type Fields = Record<string, unknown>

/** The field with the type of a row, in a store that several types share. Callers never see it. */
const TYPE_STAMP = '__type'

/** The field with the packed text of a large record. */
const PACKED = '__packed'

/** The fields of a packed row. A branch names its record there, to be found without unpacking when room is needed. */
const PACKED_ROW = ['id', 'created_date', 'updated_date', 'entityType', 'entityId', PACKED]

const PACKED_FROM = 4000

/** A stored row: its text, and what is needed to find it without reading the text again. */
export interface Row {
  /** Always unpacked, even when the store holds the row packed. */
  text: string
  /** The packed row, which the store holds instead of a large text. */
  packed?: string
  /** Missing only on entries that are no records. */
  id?: string
  /** Missing when neither the type stamp nor the fields of the record tell it. */
  type?: EntityType
}

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

export function extractRowId(row: unknown): string | undefined {
  if (!isFields(row)) return undefined
  const inner = isFields(row.data) ? row.data : {}
  return textOf(row.id) ?? textOf(row._id) ?? textOf(inner.id) ?? textOf(inner._id)
}

/** The record in a row. Older rows hold it in a field `data`. */
export const unwrapRow = (row: unknown) =>
  isFields(row) && isFields(row.data) ? { ...row.data, id: extractRowId(row) } : row

export const newRecordId = () => Math.random().toString(36).slice(2, 11)

export const isPackedRow = (entry: unknown): entry is Fields => isFields(entry) && PACKED in entry

interface ReadEntry {
  row: Row
  isRepaired: boolean
  isNew: boolean
}

/**
 * Makes a row from an entry of a stored list. A record without an id of its own gets one and counts as repaired.
 * Undefined when the entry is packed and can't be unpacked.
 */
export function entryRow(entry: unknown): ReadEntry | undefined {
  if (!isPackedRow(entry)) return readPlainEntry(entry)
  const row = readPackedEntry(entry)
  return row && { row, isRepaired: false, isNew: false }
}

function readPackedEntry(entry: Fields): Row | undefined {
  try {
    const text = unpackText(String(entry[PACKED]))
    const record = unwrapRow(JSON.parse(text))
    if (!isFields(record) || record.id !== entry.id) return undefined
    return { text, packed: JSON.stringify(entry), id: extractRowId(record), type: readType(record) }
  } catch {
    return undefined
  }
}

function readPlainEntry(entry: unknown): ReadEntry {
  const record = unwrapRow(entry)
  if (!isFields(record)) return { row: { text: JSON.stringify(entry) }, isRepaired: false, isNew: false }

  const known = extractRowId(record)
  const id = known ?? newRecordId()
  const isRepaired = record.id !== id
  const text = JSON.stringify(isRepaired ? { ...record, id } : entry)
  return { row: { text, id, type: readType(record) }, isRepaired, isNew: !known }
}

/** Makes the row that is stored for a record. `type` is undefined when it isn't known for sure. */
export function writeRow(entityType: EntityType, record: RecordStamps, type: EntityType | undefined): Row {
  const stamp = isShared(entityType) ? type : undefined
  // Drops a `__packed` field that came with the record: it would later be unpacked as the text of the whole record.
  const text = JSON.stringify({ ...record, [PACKED]: undefined, ...(stamp && { [TYPE_STAMP]: stamp }) })
  const row = { text, id: record.id, type: stamp ?? typeByShape({ ...record }) }
  // Versions stay plain: their snapshot is packed already, and their other fields are read when the storage is full.
  if (text.length < PACKED_FROM || entityType === 'Version') return row
  return { ...row, packed: JSON.stringify({ ...record, [PACKED]: packText(text) }, PACKED_ROW) }
}

/** The text of a row as the store holds it. */
export const storedFormOf = ({ text, packed = text }: Row) => packed

const readType = (record: Fields) => {
  const stamp = record[TYPE_STAMP]
  return isEntityType(stamp) ? stamp : typeByShape(record)
}

/** The record in a row, without the type stamp. */
export function recordOf(row: Row) {
  const entry = unwrapRow(JSON.parse(row.text))
  const { [TYPE_STAMP]: _, ...record } = isFields(entry) ? entry : {}
  return record
}

/** Finds a row by its exact id, else by the id with its URL encoding removed, else by the id in any letter case. */
export function findRowById<R extends { id?: string }>(rows: readonly R[], id: string | null | undefined) {
  if (!id) return undefined
  const decoded = decodeAddress(id)
  const lower = id.toLowerCase()
  return (
    rows.find(row => row.id === id) ??
    (decoded === id ? undefined : rows.find(row => row.id === decoded)) ??
    rows.find(row => row.id?.toLowerCase() === lower)
  )
}

/**
 * Whether a list of the type shows the row. In the shared store, a row of unknown type is shown in every list but these
 * two, so that deleting all layouts or log entries can't delete it.
 */
export function isListed(row: Row, entityType: EntityType): boolean {
  if (row.id === undefined || !isShared(entityType)) return row.id !== undefined
  if (row.type === undefined) return entityType !== 'DashboardLayout' && entityType !== 'EntityChangeLog'
  return row.type === entityType
}
