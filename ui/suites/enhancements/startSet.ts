/*
 * Builds the content that the editor starts with: a default set, or one prefilled with the name
 * and levels from a query. Both ways end in `putInOrder`, which normalizes the string fields.
 */
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import { toPowersetInternalName } from '#ui/records/identifier.ts'

const LEVEL_BANDS: ReadonlyMap<string | null, readonly [MinLevel: number, MaxLevel: number]> = new Map([
  ['low', [10, 25]],
  ['mid', [25, 40]],
  ['high', [40, 50]],
  ['endgame', [50, 50]],
])

/**
 * A starting set has no enhancements yet, and no message ids are passed as reserved, hence the two
 * empty arguments.
 */
const putInOrder = (boostSet: EnhancementSetContent['boostSet']) => normalizeStringFields(boostSet, [], new Set())

/** Returns a new, untouched set. */
export const emptySet = (): EnhancementSetContent => putInOrder(createDefaultBoostSet())

/** Returns the set for the wizard's answers in the page's address; undefined when there are none. */
export function startSet(query: URLSearchParams): EnhancementSetContent | undefined {
  const displayName = query.get('displayName')
  if (!displayName) return undefined
  // An archetype set ignores the band. A missing or unknown band finds nothing in the map and
  // gives 1 to 50, while 'mid' gives 25 to 40.
  const [MinLevel, MaxLevel] =
    query.get('setKind') === 'archetype' ? [1, 1] : (LEVEL_BANDS.get(query.get('levelBand')) ?? [1, 50])
  const Name = toPowersetInternalName(displayName)
  return putInOrder({ ...createDefaultBoostSet(), Name, DisplayName: displayName, MinLevel, MaxLevel })
}
