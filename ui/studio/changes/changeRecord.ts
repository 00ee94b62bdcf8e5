import { FORBIDDEN_IN_NAMES } from '#ui/export/write/exportNames.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { schemaVersionOf } from '../profiles/profileDocument.ts'
import type { DiffEntry } from './diffEntry.ts'
import { labelForDiffPath } from './diffWords.ts'
import type { Model } from './fieldPaths.ts'

export const CHANGE_RECORD_SCHEMA_VERSION = 1

export const OVERRIDABLE_ENTITY_TYPES = ['power', 'powerset'] as const

export type OverridableEntityType = (typeof OVERRIDABLE_ENTITY_TYPES)[number]

/** Names one of the game's powers or powersets. */
export interface EntityRef {
  entityType: OverridableEntityType
  /** Category.Set.Power, or Category.Set. */
  canonicalRef: string
}

/** A power or powerset with this server's changes, and how it differs from the game's own. */
export interface ChangeRecord extends EntityRef {
  schemaVersion: number
  id: string
  /** The game's file that defines the power or powerset. */
  canonicalFile: string
  displayName: string
  createdAt: string
  updatedAt: string
  /** Why this was changed, for the patch notes. */
  note: string
  diff: readonly DiffEntry[]
  override: Model
}

export const isOverridable = (type: unknown): type is OverridableEntityType =>
  OVERRIDABLE_ENTITY_TYPES.some(known => known === type)

export const changeIdFor = (entityType: string, canonicalRef: string): string =>
  `${entityType.trim()}:${canonicalRef.trim()}`

/** The key for looking up a record, regardless of upper and lower case. */
export const changeKeyFor = (entityType: string, canonicalRef: string): string =>
  changeIdFor(entityType, canonicalRef).toLowerCase()

export const indexChangesByKey = (records: readonly ChangeRecord[]): ReadonlyMap<string, ChangeRecord> =>
  new Map(records.map(record => [changeKeyFor(record.entityType, record.canonicalRef), record]))

/**
 * Unlike in the names of exports, dots and repeated underscores are kept, so that each reference has a file of its own.
 */
const sanitizeChangeFilePart = (value: string) => value.trim().replace(FORBIDDEN_IN_NAMES, '_').replace(/\s+/g, '_')

export const changeFileNameFor = (entityType: string, canonicalRef: string): string =>
  `${[entityType, canonicalRef].map(sanitizeChangeFilePart).join('__')}.json`

function readDiffEntry(value: unknown): DiffEntry {
  const { path, label, before, after, kind } = fieldsOf(value)
  return {
    path: textOf(path),
    label: textOf(label) || labelForDiffPath(textOf(path)),
    ...(before !== undefined && { before }),
    ...(after !== undefined && { after }),
    kind: kind === 'added' || kind === 'removed' ? kind : 'changed',
  }
}

/** Reads a stored change record. Returns undefined if the value is something else. */
export function normalizeChangeRecord(value: unknown): ChangeRecord | undefined {
  const stored = fieldsOf(value)
  const { entityType, diff } = stored
  const canonicalRef = textOf(stored.canonicalRef)
  if (!isOverridable(entityType) || !canonicalRef) return undefined
  return {
    schemaVersion: schemaVersionOf(stored.schemaVersion),
    id: textOf(stored.id) || changeIdFor(entityType, canonicalRef),
    entityType,
    canonicalRef,
    canonicalFile: textOf(stored.canonicalFile),
    displayName: textOf(stored.displayName),
    createdAt: textOf(stored.createdAt),
    updatedAt: textOf(stored.updatedAt),
    note: textOf(stored.note),
    diff: Array.isArray(diff) ? diff.map(readDiffEntry) : [],
    override: fieldsOf(stored.override),
  }
}

/** The name under which a change is shown. */
export const nameOfChange = ({ displayName, canonicalRef }: ChangeRecord): string => displayName || canonicalRef
