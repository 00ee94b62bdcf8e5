/*
 * Finds the indexed entry for a stored reference and the folder to show for it. An exact lookup
 * comes first; if it fails, entries are scored by path, and by name and type only if no path
 * scored. Points for the same source or container are added to scores above 0, so they order the
 * candidates but never create one.
 */
import type { AssetReference } from '#ui/records/assetReference.ts'
import { parentFolder } from '#ui/records/normalizeAssetReference.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { comparedText, containerOf, placeOfReference } from './comparedText.ts'
import { findExactAssetEntry } from './findExactAssetEntry.ts'

export interface AssetReferenceResolution {
  matchedEntry: AssetEntry | null
  matchKind: 'exact' | 'partial' | 'none'
  /** The folder that the asset browser should show. */
  focusBrowsePath: string
  /** Empty for an exact match. */
  message: string
}

/**
 * Empty parts are dropped, so slashes at the ends or in a row don't shift the places that are
 * compared.
 */
const partsOf = (path: string) => path.split('/').filter(part => part !== '')

/**
 * Gives 1000 for equal paths and 0 for nothing in common. Otherwise it adds 300 for the same last
 * part, 20 for each shared leading part and 60 if one text contains the other.
 */
export function scoreAssetPathMatch(path: string, otherPath: string): number {
  const [one, other] = [comparedText(path), comparedText(otherPath)]
  if (!one || !other) return 0
  if (one === other) return 1000
  const [parts, otherParts] = [partsOf(one), partsOf(other)]
  if (parts.length === 0 || otherParts.length === 0) return 0
  const firstDifference = parts.findIndex((part, place) => part !== otherParts[place])
  // No difference means that all of `parts` begin the other path: 'a/b' against 'a/b/c' shares 2.
  const sharedStart = firstDifference < 0 ? parts.length : firstDifference
  const isInside = one.includes(other) || other.includes(one)
  return (parts.at(-1) === otherParts.at(-1) ? 300 : 0) + sharedStart * 20 + (isInside ? 60 : 0)
}

/**
 * Two blank texts are not a match, or entries and references that both lack a value would earn
 * points.
 */
const areSame = (one: string, other: string) => comparedText(one) !== '' && comparedText(one) === comparedText(other)

export const scoreAssetNameMatch = (entry: AssetEntry, { name, assetType }: AssetReference): number =>
  (areSame(entry.name, name) ? 220 : 0) + (areSame(entry.assetType, assetType) ? 90 : 0)

interface Tier {
  score: (entry: AssetEntry) => number
  sameSource: number
  sameContainer: number
}

/** The entry with the highest score; the earlier one of equals. */
function findBest(entries: readonly AssetEntry[], reference: AssetReference, tier: Tier): AssetEntry | undefined {
  const { sourceId, archive } = placeOfReference(reference)
  // The archive name is preferred to the label. Below, it only has to occur in the entry's
  // container, so 'one.pigg' also fits 'sub/one.pigg'.
  const container = archive || comparedText(reference.viewerContext.containerLabel || reference.containerLabel)
  let best: AssetEntry | undefined
  let bestScore = 0
  for (const entry of entries) {
    let score = tier.score(entry)
    // Without this, the bonus alone would make an unrelated file of the same source a match.
    if (score === 0) continue
    if (sourceId && sourceId === comparedText(entry.sourceId)) score += tier.sameSource
    if (container && comparedText(containerOf(entry)).includes(container)) score += tier.sameContainer
    if (score > bestScore) [best, bestScore] = [entry, score]
  }
  return best
}

/**
 * The bonuses can outweigh a file name: one shared folder in the right source and container gives
 * 20 + 200 + 120 = 340, more than the 300 for the same name elsewhere.
 */
const findClosest = (entries: readonly AssetEntry[], reference: AssetReference) =>
  findBest(entries, reference, {
    score: entry => scoreAssetPathMatch(entry.relativePath, reference.relativePath),
    sameSource: 200,
    sameContainer: 120,
  }) ??
  // Names count only if no path has anything in common.
  findBest(entries, reference, {
    score: entry => scoreAssetNameMatch(entry, reference),
    sameSource: 120,
    sameContainer: 80,
  })

/** Finds the entry that a reference points to, or the one that is closest to it. */
export function resolveAssetReference(
  entries: readonly AssetEntry[],
  reference: AssetReference | null,
): AssetReferenceResolution {
  // Without a path nothing is searched, not even by name, and the empty message tells this apart
  // from a failed search.
  if (!reference?.relativePath) return { matchedEntry: null, matchKind: 'none', focusBrowsePath: '', message: '' }

  // An entry at the top level has no folder, so the reference's own folder is used.
  const folderOf = (entry: AssetEntry) => parentFolder(entry.relativePath) || parentFolder(reference.relativePath)
  // The last step of this lookup ignores source and archive, so 'exact' promises an equal path but
  // not the same source.
  const exact = findExactAssetEntry(entries, reference)
  if (exact) return { matchedEntry: exact, matchKind: 'exact', focusBrowsePath: folderOf(exact), message: '' }

  const closest = findClosest(entries, reference)
  if (closest) {
    return {
      matchedEntry: closest,
      matchKind: 'partial',
      focusBrowsePath: folderOf(closest),
      message: 'Referenced asset was not found exactly; focused on the closest indexed match.',
    }
  }
  return {
    matchedEntry: null,
    matchKind: 'none',
    focusBrowsePath: reference.viewerContext.browsePath || parentFolder(reference.relativePath),
    message: 'Referenced asset could not be located in current sources.',
  }
}
