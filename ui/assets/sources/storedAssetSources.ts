import { localStore } from '#ui/data/localStore.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { parseJsonList } from '#ui/records/parseJson.ts'
import { type AssetSource, normalizeAssetSource } from './assetSource.ts'

const KEY = 'tessmark.assetSources.v1'

function readSources(): { sources: AssetSource[]; hasNewIds: boolean; unreadable: string | null } {
  const text = localStore.read(KEY)
  const list = parseJsonList(text ?? '[]')
  return {
    sources: (list ?? []).map(normalizeAssetSource),
    hasNewIds: (list ?? []).some(item => !fieldsOf(item).id),
    unreadable: list ? null : text,
  }
}

export function loadAssetSources(): AssetSource[] {
  const { sources, hasNewIds } = readSources()
  // Otherwise the sources would get new ids at every load.
  if (hasNewIds) localStore.tryWrite(KEY, JSON.stringify(sources))
  return sources
}

/** Changes the stored list. If the stored text can't be read, a copy of it is kept. */
export function changeAssetSources(change: (sources: readonly AssetSource[]) => AssetSource[]): AssetSource[] {
  const { sources, unreadable } = readSources()
  const changed = change(sources)
  const texts = new Map([[KEY, JSON.stringify(changed)]])
  if (unreadable !== null) texts.set(`${KEY}.unreadable.${Date.now()}`, unreadable)
  localStore.writeAll(texts)
  return changed
}
