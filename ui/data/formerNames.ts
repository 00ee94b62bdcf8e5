import { definitionsOf, isStoredContent, STORED_CONTENT } from '#ui/defs/definitions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, isFields, textOf } from '#ui/records/looseValue.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import type { Row } from './entityRows.ts'
import { getTableName, isShared } from './entityTables.ts'
import { localStore } from './localStore.ts'
import { readRow } from './readRow.ts'
import { readRecord } from './recordReaders.ts'

/** A name that a stored record, or a part of it, had before it was renamed or deleted. */
export interface FormerName {
  entityType: EntityType
  id: string
  /** Its own name, or a path as in definition files: `Ember`, `Blaster_Ranged.Ember`, `Blaster_Ranged.Ember.Spark`. */
  name: string
  /** Whether the record itself was deleted. */
  isDeleted: boolean
}

const FORMER_NAMES_KEY = 'tm_former_names'

/** The most names that are stored: enough for years, and about a fiftieth of the page's storage. */
const MOST_NAMES = 1000

export function listFormerNames(): readonly FormerName[] {
  const names = parseJson(localStore.read(FORMER_NAMES_KEY))
  return Array.isArray(names) ? names : []
}

/** A store as it was read, and as it is about to be written. */
export interface StoreChange {
  store: string
  before: readonly Row[]
  after: readonly Row[]
}

interface ChangedRecord {
  entityType: EntityType
  id: string
  before: readonly string[]
  /** Missing once the record is deleted. */
  after?: readonly string[]
}

const typeOf = (store: string, row: Row) =>
  STORED_CONTENT.find(type => getTableName(type) === store && (!isShared(type) || row.type === type))

const namesOf = (entityType: EntityType, record: object) => [
  namedRecord(entityType, record).name,
  ...definitionsOf(entityType, record).map(({ path }) => path),
]

function changedRecords({ store, before, after }: StoreChange): ChangedRecord[] {
  const kept = new Set(after)
  const left = new Set(before)
  const old = new Map(before.filter(row => !kept.has(row)).map(row => [row.id, row]))
  const now = new Map(after.filter(row => !left.has(row)).map(row => [row.id, row]))
  return [...new Map([...old, ...now])].flatMap(([id, row]) => {
    const entityType = typeOf(store, row)
    if (!id || !entityType) return []
    const [before, after] = [old.get(id), now.get(id)].map(
      found => found && namesOf(entityType, readRow(entityType, found)),
    )
    return { entityType, id, before: before ?? [], ...(after && { after }) }
  })
}

const isAmong = (names: readonly string[], name: string) => names.some(other => isSameName(other, name))

/**
 * Whether a name lies below one of the others, such as a power below its set. It needs no entry of its own, because a
 * search for the power also finds the set.
 */
const isInside = (names: readonly string[], name: string) =>
  names.some(other => other.includes('.') && name.toLowerCase().startsWith(`${other.toLowerCase()}.`))

function withChange(known: readonly FormerName[], { entityType, id, before, after }: ChangedRecord): FormerName[] {
  const isOwn = (former: FormerName) => former.entityType === entityType && former.id === id
  const noted = known.filter(isOwn).map(({ name }) => name)
  const gone = [...new Set([...noted, ...before])].filter(name => name && !isAmong(after ?? [], name))
  const names = gone.filter(name => !isInside(gone, name))
  const isDeleted = after === undefined
  return [...known.filter(former => !isOwn(former)), ...names.map(name => ({ entityType, id, name, isDeleted }))]
}

const noteChanges = (known: readonly FormerName[], changes: readonly ChangedRecord[]) =>
  changes.reduce(withChange, known).slice(-MOST_NAMES)

/** The new list of former names, by its storage key, to store together with the changed records. Empty if unchanged. */
export function formerNamesAfter(changes: readonly StoreChange[]): ReadonlyMap<string, string> {
  const known = listFormerNames()
  const text = JSON.stringify(noteChanges(known, changes.flatMap(changedRecords)))
  return new Map(text === JSON.stringify(known) ? [] : [[FORMER_NAMES_KEY, text]])
}

type FindRecord = (entityType: EntityType, id: string) => object | undefined

/**
 * Adds the former names that the versions of a backup contain. Where the record of a version doesn't exist here, its
 * names are not marked as deleted, because nobody deleted it here.
 */
export function notePastNames(versions: readonly unknown[], findRecord: FindRecord): void {
  const known = listFormerNames()
  const changes = versions.flatMap((version): ChangedRecord[] => {
    const { entityType: type, entityId, snapshot } = fieldsOf(version)
    const [entityType, id] = [textOf(type), textOf(entityId)]
    if (!isStoredContent(entityType) || !isFields(snapshot) || known.some(name => name.id === id)) return []
    const record = findRecord(entityType, id)
    const before = namesOf(entityType, readRecord(entityType, snapshot))
    return [{ entityType, id, before, after: record ? namesOf(entityType, record) : [] }]
  })
  localStore.tryWrite(FORMER_NAMES_KEY, JSON.stringify(noteChanges(known, changes)))
}
