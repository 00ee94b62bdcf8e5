/*
 * Turns the resolution of a reference into a status and message for display. The current index
 * comes from the snapshot, and a result is reused while the index time, the sources and the
 * compared parts of the reference stay the same. Otherwise the reference is resolved, and a
 * problem with its source overrides whatever was found.
 */
import type { AssetReference } from '#ui/records/assetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { assetIndexSnapshot } from '../index/assetIndexSnapshot.ts'
import type { AssetSource } from '../sources/assetSource.ts'
import { comparedText, placeOfReference, sourceIdOf } from './comparedText.ts'
import { type AssetReferenceResolution, resolveAssetReference } from './resolveAssetReference.ts'

export type AssetReferenceStatus = 'unknown' | 'source_unavailable' | 'valid' | 'partial_match' | 'missing'

export interface AssetReferenceValidation {
  status: AssetReferenceStatus
  message: string
  matchedEntry: AssetEntry | null
}

/**
 * These are statuses of a source; 'missing' here is not the status of the same name that a
 * reference can get.
 */
const FAILED_STATUSES = new Set(['invalid', 'error', 'missing', 'inaccessible'])

/** Why the assets of a source can't be checked; undefined if they can, or if no sources are configured. */
function sourceProblem(sourceId: string, sources: readonly AssetSource[], entries: readonly AssetEntry[]) {
  if (!sourceId || sources.length === 0) return undefined
  const source = sources.find(({ id }) => id === sourceId)
  if (!source?.enabled || FAILED_STATUSES.has(source.status)) return 'Source unavailable.'
  const indexed = entries.filter(entry => entry.sourceId)
  // True only if entries with a source exist and none has this one. An empty index, or one whose
  // entries all lack a source, is not reported here.
  const isElsewhere = indexed.length > 0 && indexed.every(entry => entry.sourceId !== sourceId)
  return isElsewhere ? 'Source is not currently indexed.' : undefined
}

/**
 * Keyed by match kind, so a kind added to the resolution doesn't compile until it has an outcome
 * here.
 */
const OUTCOMES: Readonly<Record<AssetReferenceResolution['matchKind'], readonly [AssetReferenceStatus, string]>> = {
  exact: ['valid', 'Asset resolved in current index.'],
  partial: ['partial_match', 'Possible match found in current index.'],
  none: ['missing', 'Asset not currently indexed.'],
}

function assessAssetReference(
  reference: AssetReference,
  sources: readonly AssetSource[],
  entries: readonly AssetEntry[],
): AssetReferenceValidation {
  const { matchedEntry, matchKind } = resolveAssetReference(entries, reference)
  const problem = sourceProblem(sourceIdOf(reference).trim(), sources, entries)
  // Comes before the outcomes, so an entry found in another source isn't reported as valid; it is
  // still passed on.
  if (problem) return { status: 'source_unavailable', message: problem, matchedEntry }
  // With no entries the match kind is 'none', which would otherwise claim that the asset is
  // missing.
  if (entries.length === 0) {
    return { status: 'unknown', message: 'No indexed asset metadata available for validation.', matchedEntry }
  }
  const [status, message] = OUTCOMES[matchKind]
  return { status, message, matchedEntry }
}

/**
 * Results are kept, because references are checked whenever their fields are drawn, and finding the closest match means
 * searching the whole index.
 */
const assessed = new Map<string, AssetReferenceValidation>()
const MOST_ASSESSED = 500

function memoKey(indexedAt: string, sources: readonly AssetSource[], reference: AssetReference) {
  // Sorted, so the same sources in another order give the same key.
  const signature = sources.map(({ id, enabled, status }) => `${id}:${enabled}:${status}`).toSorted()
  const { sourceId, archive, path } = placeOfReference(reference)
  const { assetType, name, containerLabel } = reference
  const place = [sourceId, archive, path, ...[assetType, name, containerLabel].map(comparedText)]
  // JSON keeps the parts apart, so 'a' and 'bc' can't be confused with 'ab' and 'c'.
  return JSON.stringify([indexedAt, signature, place])
}

/** Checks a reference against the sources and the last index. */
export function validateAssetReference(
  reference: AssetReference | null,
  sources: readonly AssetSource[],
): AssetReferenceValidation {
  if (!reference?.relativePath) {
    return { status: 'unknown', message: 'Insufficient asset metadata to validate.', matchedEntry: null }
  }
  const { entries, indexedAt } = assetIndexSnapshot()
  const key = memoKey(indexedAt, sources, reference)
  const known = assessed.get(key)
  // Callers with equal keys share this object, so they must not change it.
  if (known) return known

  const validation = assessAssetReference(reference, sources, entries)
  // A Map lists its keys in the order they were added, and reading doesn't move them. The first
  // key is therefore the oldest result, not the least used; dropping it keeps the size at 500 or
  // less.
  const [oldest] = assessed.keys()
  if (assessed.size >= MOST_ASSESSED && oldest !== undefined) assessed.delete(oldest)
  assessed.set(key, validation)
  return validation
}
