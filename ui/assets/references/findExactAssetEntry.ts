import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { archiveOf, comparedText, placeOfReference } from './comparedText.ts'

type Entries = readonly AssetEntry[]

interface AssetLookup {
  byExact: ReadonlyMap<string, AssetEntry>
  byRelativePath: ReadonlyMap<string, AssetEntry>
}

/** Maps paths to entries, with and without their source and archive. Of equal keys, the first entry counts. */
function buildAssetLookupKeys(entries: Entries): AssetLookup {
  const byExact = new Map<string, AssetEntry>()
  const byRelativePath = new Map<string, AssetEntry>()
  for (const entry of entries) {
    const path = comparedText(entry.relativePath)
    if (!path) continue
    const [source, archive] = [comparedText(entry.sourceId), comparedText(archiveOf(entry))]
    const keys = [`${source}|${archive}|${path}`, source && `${source}||${path}`, archive && `|${archive}|${path}`]
    for (const key of keys) if (key && !byExact.has(key)) byExact.set(key, entry)
    if (!byRelativePath.has(path)) byRelativePath.set(path, entry)
  }
  return { byExact, byRelativePath }
}

/** Built once for each index, because every field with a reference needs it. */
const lookups = new WeakMap<Entries, AssetLookup>()

function lookupOf(entries: Entries): AssetLookup {
  const lookup = lookups.get(entries) ?? buildAssetLookupKeys(entries)
  lookups.set(entries, lookup)
  return lookup
}

/** Finds the entry with the reference's path. One from the same source and archive is preferred. */
export function findExactAssetEntry(entries: Entries, reference: AssetReference): AssetEntry | null {
  const { sourceId, archive, path } = placeOfReference(reference)
  if (!path) return null
  const { byExact, byRelativePath } = lookupOf(entries)
  return (
    byExact.get(`${sourceId}|${archive}|${path}`) ??
    byExact.get(`${sourceId}||${path}`) ??
    byExact.get(`|${archive}|${path}`) ??
    byRelativePath.get(path) ??
    null
  )
}
