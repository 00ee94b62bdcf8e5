import { decodeAddress } from '#ui/records/decodeAddress.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { isFields } from '#ui/records/looseValue.ts'
import { typeByShape } from './entityShapes.ts'
import { isEntityType } from './entityTables.ts'

type Fields = Record<string, unknown>

/** Names the type of a row in a store that several types share. Callers never see it. */
const TYPE_STAMP = '__type'

/** A stored row: its text, and what is needed to find it without reading the text again. */
export interface Row {
  text: string
  /** Missing only on entries that are no records. */
  id?: string
  /** Missing where neither a stamp nor the shape tells. */
  type?: EntityType
}

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

export function extractRowId(row: unknown): string | undefined {
  if (!isFields(row)) return undefined
  const inner = isFields(row.data) ? row.data : {}
  return textOf(row.id) ?? textOf(row._id) ?? textOf(inner.id) ?? textOf(inner._id)
}

/** Older rows hold their record in a field `data`. */
export const unwrapRow = (row: unknown) =>
  isFields(row) && isFields(row.data) ? { ...row.data, id: extractRowId(row) } : row

export const newRecordId = () => Math.random().toString(36).slice(2, 11)

/** Indexes an entry of a stored list. A record without an id of its own gets one and counts as repaired. */
export function entryRow(entry: unknown): { row: Row; isRepaired: boolean; isNew: boolean } {
  const record = unwrapRow(entry)
  if (!isFields(record)) return { row: { text: JSON.stringify(entry) }, isRepaired: false, isNew: false }

  const known = extractRowId(record)
  const id = known ?? newRecordId()
  const isRepaired = record.id !== id
  const text = JSON.stringify(isRepaired ? { ...record, id } : entry)
  return { row: { text, id, type: readType(record) }, isRepaired, isNew: !known }
}

/** The row of a record that is about to be stored. */
export const writeRow = (record: { id: string }, stamp: EntityType | undefined): Row => ({
  text: JSON.stringify(stamp ? { ...record, [TYPE_STAMP]: stamp } : record),
  id: record.id,
  type: stamp ?? typeByShape({ ...record }),
})

const readType = (record: Fields) => {
  const stamp = record[TYPE_STAMP]
  return isEntityType(stamp) ? stamp : typeByShape(record)
}

/** The record of a row as callers know it. */
export function recordOf(row: Row) {
  const entry = unwrapRow(JSON.parse(row.text))
  const { [TYPE_STAMP]: _, ...record } = isFields(entry) ? entry : {}
  return record
}

/** Finds a row by its exact id, else by the id as an address may have encoded it, else whatever its letter case. */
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

/** Whether a list of the type shows the row. What nothing tells apart stays visible, though never where all is deleted. */
export const isListed = (row: Row, entityType: EntityType) =>
  row.id !== undefined &&
  (row.type === undefined
    ? entityType !== 'DashboardLayout' && entityType !== 'EntityChangeLog'
    : row.type === entityType)
