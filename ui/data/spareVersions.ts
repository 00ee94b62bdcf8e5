import { parseJson } from '#ui/records/parseJson.ts'
import { extractRowId } from './entityRows.ts'
import { getFallbackStorageKey, getTableName, isEntityType } from './entityTables.ts'
import { localStore } from './localStore.ts'

type Texts = ReadonlyMap<string, string>

interface StoredVersion {
  entityType?: unknown
  entityId?: unknown
  isCurrentVersion?: unknown
  branchName?: unknown
  created_date?: unknown
}
export type HistoryEntry = StoredVersion | null

/** Where versions and branches are stored. */
const HISTORY_KEYS = (['Version', 'VersionBranch'] as const).map(type => getFallbackStorageKey(getTableName(type)))

/**
 * The stored versions and branches, by their keys, and those that may be deleted to make room: first what has no record
 * and so is on no page, then old versions, and last those that the user has named. `texts` are about to be stored.
 */
export function readHistory(texts: Texts) {
  const lists = HISTORY_KEYS.map(key => readList(key, texts))
  const orphans = lists.flatMap(list => list.orphans)
  const old = lists.flatMap(({ entries }) => entries).filter(entry => entry?.isCurrentVersion === false)
  const unnamed = [orphans, old.filter(entry => !entry?.branchName)].flatMap(entries => entries.toSorted(byDate))
  const spare = new Set([...unnamed, ...old.toSorted(byDate)])
  return { lists, spare: [...spare], unnamedCount: new Set(unnamed).size }
}

function readList(key: string, texts: Texts) {
  const entries = parseList(texts.get(key) ?? localStore.read(key))
  const ids = orphansIn(key, texts)
  return { key, entries, orphans: entries.filter(entry => ids.has(extractRowId(entry))) }
}

/** The ids of entries whose record doesn't exist. Entries that are just being written don't count. */
function orphansIn(historyKey: string, texts: Texts): ReadonlySet<unknown> {
  const filed = parseList(localStore.read(historyKey)).filter(entry => entry?.entityType !== undefined)
  const idsOf = (type: unknown) => {
    if (!isEntityType(type)) return new Set()
    const key = getFallbackStorageKey(getTableName(type))
    return new Set<unknown>(parseList(texts.get(key) ?? localStore.read(key)).map(extractRowId))
  }
  const types = new Set(filed.map(entry => entry?.entityType))
  const stored = new Map<unknown, ReadonlySet<unknown>>([...types].map(type => [type, idsOf(type)]))
  return new Set(filed.filter(entry => !stored.get(entry?.entityType)?.has(entry?.entityId)).map(extractRowId))
}

const dateOf = (entry: HistoryEntry) => (typeof entry?.created_date === 'string' ? entry.created_date : '')
const byDate = (one: HistoryEntry, other: HistoryEntry) => (dateOf(one) < dateOf(other) ? -1 : 1)

function parseList(text: string | null): HistoryEntry[] {
  const list = parseJson(text)
  return Array.isArray(list) ? list : []
}
