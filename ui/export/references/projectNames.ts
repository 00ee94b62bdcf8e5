import { type FormerName, listFormerNames } from '#ui/data/formerNames.ts'
import { storageManager } from '#ui/data/storageManager.ts'
import { definitionsOf, STORED_CONTENT } from '#ui/defs/definitions.ts'
import type { EntityType } from '#ui/records/entityRecord.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { namedRecord, nameOf } from '#ui/records/recordNames.ts'
import type { ListedRecord, ReferenceLists } from './referenceLists.ts'

/** A stored record with all names by which others refer to it. */
export interface NamedRecord {
  entityType: EntityType
  id: string
  name: string
  shown: string
  /** The paths of everything that it defines, as the game's files write them. */
  paths: readonly string[]
}

interface TypeNames {
  records: readonly NamedRecord[]
  /** By id, by name and by the name on the screen. */
  byName: ReadonlyMap<string, NamedRecord>
  categories: readonly string[]
}

/** Every name of the project, past ones too. */
export interface ProjectNames {
  ofType: (entityType: EntityType) => TypeNames
  /** The records by the paths that they define, in small letters. */
  byPath: ReadonlyMap<string, NamedRecord>
  /** The powerset categories of the user's own classes, in small letters. */
  categories: ReadonlySet<string>
  former: readonly FormerName[]
}

const NAMED_TYPES: readonly EntityType[] = [...STORED_CONTENT, 'IncarnateSlot']

const categoriesOf = (record: object) => {
  const { primaryCategory, secondaryCategory } = fieldsOf(record)
  return [primaryCategory, secondaryCategory].map(category => textOf(category).trim().toLowerCase()).filter(Boolean)
}

function readNames(entityType: EntityType, listed: readonly ListedRecord[]): TypeNames {
  const records = listed.map((record): NamedRecord => {
    const paths = definitionsOf(entityType, record).map(({ path }) => path)
    return { entityType, id: record.id, name: namedRecord(entityType, record).name, shown: nameOf(record), paths }
  })
  const names = records.map(record => [record.id, record] as const)
  for (const record of records) names.push([record.name, record], [record.shown, record])
  // Reversed, so that the first of several records with the same name counts.
  const byName = new Map(names.toReversed())
  return { records, byName, categories: entityType === 'Archetype' ? listed.flatMap(categoriesOf) : [] }
}

function joinNames(types: ReadonlyMap<EntityType, TypeNames>, former: readonly FormerName[]): ProjectNames {
  const none = readNames('Settings', [])
  const ofType = (entityType: EntityType) => types.get(entityType) ?? none
  const all = [...types.values()].flatMap(({ records }) => records)
  const byPath = new Map(all.flatMap(record => record.paths.map(path => [path.toLowerCase(), record] as const)))
  return { ofType, byPath, categories: new Set(ofType('Archetype').categories), former }
}

export const namesIn = (lists: ReferenceLists, former: readonly FormerName[] = []): ProjectNames =>
  joinNames(new Map(NAMED_TYPES.map(type => [type, readNames(type, lists(type))])), former)

interface Remembered {
  state: unknown
  names: TypeNames
}

const remembered = new Map<EntityType, Remembered>()
let project: ProjectNames | undefined

/** The names of everything that is stored. Returns the same object until a record changes. */
export function storedNames(): ProjectNames {
  const store = storageManager.localProvider
  for (const type of NAMED_TYPES) {
    const state = store.state(type)
    if (remembered.get(type)?.state === state) continue
    remembered.set(type, { state, names: readNames(type, store.list(type)) })
    project = undefined
  }
  project ??= joinNames(new Map([...remembered].map(([type, { names }]) => [type, names])), listFormerNames())
  return project
}
